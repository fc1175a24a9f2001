namespace Grimhold.Bench;

/// <summary>
/// Finds how much of a stage some fighters can hold: the share of its enemies' blood at which they win every other fight.
/// All are as strong as players have them in the sixth city, where the last machine has come.
/// </summary>
static class Ordeal
{
    const double Longest = 400;
    const int HeroLevel = 180, HeroEvolution = 6, SkillLevel = 15, AllyLevel = 200, PetEvolution = 2, WeaponLevel = 36, Squad = 4;
    /// <summary>The heroes' bow is of a later age, in place of the research that nobody has here.</summary>
    const int HeroWeapon = 23, AllyWeapon = 16;
    static readonly int[] machineLevels = [110, 90, 65, 40, 15, 5];

    /// <summary>
    /// Fights until every other fight is won: after a win the enemies get tougher, after a loss weaker, and the steps shrink whenever the
    /// outcome turns.
    /// </summary>
    public static double Hold(string stage, Fighter[] fighters, double guess, int fights)
    {
        const double FirstStep = 0.2, LeastStep = 0.03;
        double at = Math.Log(guess), step = FirstStep, sum = 0;
        int counted = 0;
        bool? last = null;
        for (int seed = 1; counted < fights; seed++)
        {
            bool wins = Wins(stage, fighters, Math.Exp(at), seed);
            if (last == !wins) step = Math.Max(LeastStep, step * 0.6);
            at += wins ? step : -step;
            last = wins;
            if (step < FirstStep)
            {
                sum += at;
                counted++;
            }
            else if (Math.Abs(at - Math.Log(guess)) > 3) return Math.Exp(at); // always wins, or never
        }
        return Math.Exp(sum / counted);
    }

    static bool Wins(string stage, Fighter[] fighters, double blood, int seed)
    {
        bool wins = false;
        Campaign.Open(() =>
        {
            var load = LineUp(stage, fighters);
            bool isWeighed = false;
            wins = Campaign.Play(load, Longest, battle =>
            {
                if (!isWeighed && EnemyWaveManager.Instance?.currentLevel is { } level)
                {
                    isWeighed = true;
                    level.levelBloodFactor *= (float)blood;
                    Prepare(battle, Castle!);
                }
                Campaign.UseSkills();
            }).Status == GameStatus.Win;
        }, seed);
        return Campaign.Errors is [var error, ..] ? throw new InvalidOperationException(error) : wins;
    }

    /// <summary>
    /// Gives the fighters the wall and the machines of a whole squad, by which both are measured: each hero counts for those who are
    /// missing.
    /// </summary>
    static void Prepare(GamePlayController battle, CastleIngameController castle)
    {
        double missing = Squad / (double)castle.listMainHero.Count;
        castle.heroDPS *= missing;
        castle.blood = castle.curBlood *= missing;
        castle.castleArmor *= (float)missing;
        foreach (var barrier in battle.listBarrier) barrier.IsOn = true; // else chance would decide much
        BattleSwitches.AutoSkill = true;
    }

    static SceneLoad LineUp(string stage, Fighter[] fighters)
    {
        if (!fighters.Any(f => f.IsHero)) fighters = [Fighter.Host, .. fighters];
        var load = StageCommand.Start(stage.Replace('-', ' ') + string.Concat(fighters.Select(f => f.Kind switch
        {
            FighterKind.Hero => $" {f.Id}:{HeroLevel}:{HeroEvolution}",
            FighterKind.Ally => $" ally{f.Id}:{AllyLevel}",
            FighterKind.Machine => $" cannon{f.Id}:{machineLevels[f.Id - 1]}",
            _ => ""
        })))!;
        foreach (var (kind, id) in fighters)
            switch (kind)
            {
                case FighterKind.Hero:
                    Fights.Arm(id, SkillLevel, HeroWeapon, WeaponLevel, 1);
                    Profile.GetMainHeroWithId(id)!.Passive!.AdditionEffect.AValue1 = 0; // the bow is nobody's favourite
                    break;
                case FighterKind.Ally:
                    var ally = Profile.listSupportCharacter.listCharacters.Find(a => a.charID == id)!;
                    Profile.listAllyHeroesDB[ally.index].EquipItem(Profile.AddNewItems(Game.GetItemWithId(AllyWeapon)!, 1,
                        WeaponLevel)._itemModel, null);
                    break;
                case FighterKind.Pet:
                    Profile.listMainHeroesDB[Fighter.Host.Id].petID =
                        PetManager.GetInstance().AddNewPet(id, 1, PetEvolution).petDBModel.counterID;
                    break;
            }
        return load;
    }
}
