namespace Grimhold;

/// <summary>Keeps the line-up of the castle: the hero in use in slot 0, allies in the slots 1 to 4, odd ones on the left.</summary>
public static class LineUp
{
    public const int Slots = 5;

    public static CharacterModel? At(int slot) =>
        slot == 0 ? Profile.GetMainHeroWithId(Player.mainHero) : CastleManager.GetInstance().listSupportHero.GetValueOrDefault(slot);

    public static bool IsOpen(int slot) => slot <= CastleUpgrade.Now.slot;

    /// <summary>The castle level that opens a slot.</summary>
    public static int OpensAt(int slot) =>
        CastleManager.GetInstance().curCastleModel.listLevelUp.FindIndex(level => level.slot >= slot) + 1;

    public static bool Takes(int slot, CharacterModel hero) => IsOpen(slot) && hero.isSupport == slot > 0;

    public static bool Holds(CharacterModel hero) =>
        hero.isSupport ? CastleManager.GetInstance().listSupportHero.ContainsValue(hero) : hero.equip;

    /// <summary>The slot where the next ally goes unless the player says otherwise; the hero's slot while no other is open.</summary>
    public static int FirstFree =>
        Enumerable.Range(1, Slots - 1).FirstOrDefault(slot => IsOpen(slot) && At(slot) is null, IsOpen(1) ? 1 : 0);

    public static long Power
    {
        get
        {
            var stats = new HeroData();
            double sum = 0;
            foreach (var hero in Enumerable.Range(0, Slots).Select(At).OfType<CharacterModel>())
            {
                stats.SetHeroModel(hero);
                sum += stats.GetHeroCP();
            }
            return (long)sum;
        }
    }

    /// <summary>
    /// Puts a hero or ally into a slot. Who stood there steps down; an ally who stood elsewhere moves. False if the slot is locked or not
    /// for the like.
    /// </summary>
    public static bool Place(int slot, CharacterModel hero)
    {
        if (!Takes(slot, hero) || !Profile.Owns(hero) || At(slot) == hero) return false;
        if (hero.isSupport) Write(other => other == slot ? hero : Without(hero, other));
        else
        {
            Player.mainHero = hero.charID;
            Save.SavePlayerData();
            Profile.MainHeroChanged.Raise();
        }
        return true;
    }

    public static void TakeOut(CharacterModel ally) => Write(slot => Without(ally, slot));

    static CharacterModel? Without(CharacterModel ally, int slot) => At(slot) == ally ? null : At(slot);

    static void Write(Func<int, CharacterModel?> who)
    {
        var castle = CastleManager.GetInstance();
        var row = castle.curCastleDBModel;
        row.leftHero1 = Index(1);
        row.rightHero1 = Index(2);
        row.leftHero2 = Index(3);
        row.rightHero2 = Index(4);
        castle.UpdateCastle(row);
        castle.ReadAllies();
        AllyRoster.Changed.RaiseLater();

        int Index(int slot) => who(slot)?.index ?? 0;
    }

    /// <summary>Keeps the line-up's power for the statistics.</summary>
    public static void Report(long power)
    {
        if (Save._gameStatsDBModel is not { } stats) return;
        stats.totalCP = OstrelHelper.FormatGameMoney(power);
        Save.SaveGameStats();
    }
}
