namespace Grimhold;

/// <summary>Something that the player could do now, and what it would add to the strength of his squad: 0.1 is a tenth.</summary>
/// <param name="Hero">Whom it is about, if it is about one.</param>
/// <param name="Thing">The name of what he would wear, learn or use.</param>
/// <param name="ID">The number by which that is found again.</param>
/// <param name="Level">How far the player's money brings it, or how much of it he has.</param>
/// <param name="Picture">What it looks like; else the tip has a picture of its own, or shows the hero.</param>
/// <param name="Coins">What it takes of them, and so for the gems; a hero's next levels take what is left.</param>
public readonly record struct Advice(DefeatTip Tip, double Gain, CharacterModel? Hero = null, [Names("term")] string Thing = "", int ID = 0,
    int Level = 0, Sprite? Picture = null, double Coins = 0, double Gems = 0)
{
    /// <summary>The tip as the player reads it.</summary>
    public string Text
    {
        get
        {
            List<string> words = [];
            if (Hero is not null) words.Add(Texts.Get(AllyRoster.NameOf(Hero)));
            if (Thing != "") words.Add(Texts.Get(Thing));
            if (Level > 0) words.Add($"{Level}");
            return Texts.Format($"lose_tip_{(int)Tip}", [.. words]);
        }
    }
}
