namespace Grimhold;

/// <summary>One try to give an ally a star, for which up to two others of the kind leave.</summary>
public sealed class AllyEvolution(CharacterModel target)
{
    public const int AdBonus = 10;

    public CharacterModel Target => target;

    /// <summary>The helpers in their two places; none is an empty one.</summary>
    public CharacterModel?[] Helpers { get; } = new CharacterModel?[2];

    public static bool IsComplete(CharacterModel ally) => ally.evolutionLevel >= ally.evolutionList.Count;

    /// <summary>The allies who could be helpers. Nobody is taken off the wall for it.</summary>
    public IEnumerable<CharacterModel> Candidates =>
        AllyRoster.All.Where(ally => ally.charID == target.charID && ally != target && !LineUp.Holds(ally));

    public Price Gems => Price.Gems(Next.gemEvolution);
    public Price Coins => Price.Coins(Next.goldEvolution);
    public EvolutionLevel Next => target.evolutionList[target.evolutionLevel];

    /// <summary>Puts a helper into the first free place, or takes him out of his own.</summary>
    public void Toggle(CharacterModel helper)
    {
        if (Array.IndexOf(Helpers, helper) is >= 0 and var own) Helpers[own] = null;
        else if (Array.IndexOf(Helpers, null) is >= 0 and var free) Helpers[free] = helper;
    }

    /// <summary>The percent that a helper adds to the chance of reaching a star.</summary>
    public static int Share(int star, int helperStars) =>
        (star - helperStars) switch { <= 0 => 100, 1 => 50, 2 => 20, 3 => 10, 4 => 4, _ => 0 };

    public int Chance(int bonus) =>
        Math.Min(100, bonus + Helpers.Sum(helper => helper is null ? 0 : Share(target.evolutionLevel + 1, helper.evolutionLevel)));

    public bool CanTry(int bonus) => Array.Exists(Helpers, helper => helper is not null) && Chance(bonus) > 0;

    /// <summary>
    /// Makes the try: pays, rolls and saves. A failure costs a star; the helpers leave either way. None if it was not tried.
    /// </summary>
    public bool? Try(int bonus)
    {
        if (!CanTry(bonus) || !Wallet.TryPay([Gems, Coins], CurrencySpendSource.Other)) return null;
        bool isSuccess = OstrelHelper.RandomPercent(Chance(bonus) / 100f);
        Analytics.Log("evolution_allies", new("hero_id", $"{target.charID}"), new("evolution_level", target.evolutionLevel + 1),
            new("success", isSuccess ? "1" : "0"), new("region", isSuccess ? "0" : "3"));
        target.evolutionLevel = Math.Max(1, target.evolutionLevel + (isSuccess ? 1 : -1));
        AllyRoster.Write(target);
        if (isSuccess) Deeds.Evolved(target);
        foreach (var helper in Helpers.OfType<CharacterModel>()) AllyRoster.Remove(helper);
        Array.Clear(Helpers);
        return isSuccess;
    }
}
