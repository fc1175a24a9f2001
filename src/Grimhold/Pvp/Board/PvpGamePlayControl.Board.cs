namespace Grimhold;

public sealed partial class PvpGamePlayControl
{
    /// <summary>How near to a hero's middle a press takes him up.</summary>
    const float Grip = 2.2f;

    public PvpHeroPosControl myPlayerPos, opponentPos;
    /// <summary>The node whose children are the places on the bench.</summary>
    public Node heroIdlePos;
    /// <summary>The node at whose height, or below, a hero has to be let go to leave the team.</summary>
    public Node checkIdlePos;
    /// <summary>The benches, and the team's count above them.</summary>
    public Node benchObj;
    public Label lblNumbHero;
    public Color wrongCount = Color.White;

    /// <summary>All of the player's heroes, by their ids.</summary>
    [NotCopied] public readonly Dictionary<int, HeroPvpInGameControl> dictAllHero = [];
    /// <summary>The heroes on the board, by their slots.</summary>
    [NotCopied] public readonly Dictionary<int, HeroPvpInGameControl> dictHeroTeam = [];

    public int maxHero => PvpManager.GetInstance().Season.maxHeroPVP + PvpPetManager.GetInstance().MoreHeroes;

    static MoveHeroPvpControl MoverOf(HeroPvpInGameControl hero) => hero.Get<MoveHeroPvpControl>()!;

    // ---------------------------------------------------------------- as the player left it

    void LayOutBench()
    {
        foreach (var (i, hero) in Profile.listMainCharacter.listCharacters.Where(hero => hero.charID <= Arena.LastHero)
            .OrderBy(hero => hero.charID).Index())
        {
            var fighter = dictAllHero[hero.charID] = prefabs.GetMainHero(hero.charID, heroIdlePos.Child(i));
            fighter.SetMainHero(hero, null);
            fighter.SetPvpPlayerUI(myplayerUI);
            MoverOf(fighter).heroIdlePos = MoverOf(fighter).startPos = fighter.Node.WorldPosition;
        }
    }

    /// <summary>Places the saved team, up to the first entry that makes no sense.</summary>
    void PlaceSavedTeam()
    {
        foreach (string entry in (PvpTeamManager.GetInstance().GetPvpTeam().heroSlot ?? "").Split('#'))
        {
            if (entry.Split('_') is not [var place, var who]) continue;
            if (!int.TryParse(place, out int slot) || slot is < 0 or >= Arena.Slots || dictHeroTeam.ContainsKey(slot)) return;
            if (!int.TryParse(who, out int id) || dictAllHero.GetValueOrDefault(id) is not { isInTeam: false } hero) return;
            Put(hero, slot);
        }
    }

    void ShowCount() => lblNumbHero.Text = Texts.Format("pvp_slots", dictHeroTeam.Count, maxHero);

    void ReloadPetBuff()
    {
        if (!IsArranging) return; // the totals that the match was made for hold
        foreach (var hero in dictAllHero.Values) hero.ReloadBuffFromPet();
        ShowCount();
    }

    // ---------------------------------------------------------------- dragging

    /// <summary>The hero whom a press means. They stand closer than they are tall, so it is the one whose middle is nearest.</summary>
    public HeroPvpInGameControl? HeroAt(Vector2 point) =>
        dictAllHero.Values.Where(hero => Vector2.Distance(hero.Middle, point) <= Grip).MinBy(hero => Vector2.Distance(hero.Middle, point));

    public void CheckHeroPostion(HeroPvpInGameControl hero) => myPlayerPos.Highlight(myPlayerPos.SlotAt(hero.Node.WorldPosition));

    /// <summary>Answers where a hero goes who was let go; none if that is back to where he belongs.</summary>
    public Vector2? CheckDropHero(HeroPvpInGameControl hero)
    {
        myPlayerPos.Highlight(-1);
        int slot = myPlayerPos.SlotAt(hero.Node.WorldPosition);
        if (slot >= 0)
        {
            if (!DropOn(slot, hero)) return null;
        }
        else if (hero.isInTeam && hero.Node.WorldPosition.Y <= checkIdlePos.WorldPosition.Y) SendToBench(hero);
        else return null;
        PvpTeamManager.GetInstance().SavePvpTeam(dictHeroTeam);
        ShowCount();
        SoundManager.GetInstance().PlaySound(SoundManager.Equip_sfx, 1);
        return slot >= 0 ? myPlayerPos.PlaceOf(slot) : null;
    }

    bool DropOn(int slot, HeroPvpInGameControl hero)
    {
        var occupant = dictHeroTeam.GetValueOrDefault(slot);
        if (hero.isInTeam)
        {
            int from = SlotOf(hero);
            dictHeroTeam.Remove(from);
            if (occupant != null && occupant != hero) Put(occupant, from);
        }
        else if (occupant != null) SendToBench(occupant);
        else if (dictHeroTeam.Count >= maxHero)
        {
            ShowTeamIsFull();
            return false;
        }
        Put(hero, slot);
        return true;
    }

    int SlotOf(HeroPvpInGameControl hero) => dictHeroTeam.First(place => place.Value == hero).Key;

    void Put(HeroPvpInGameControl hero, int slot)
    {
        if (!hero.isInTeam) hero.AddTeamBlood();
        dictHeroTeam[slot] = hero;
        hero.isInTeam = true;
        MoverOf(hero).SetHeroNewPos(myPlayerPos.PlaceOf(slot));
    }

    void SendToBench(HeroPvpInGameControl hero)
    {
        dictHeroTeam.Remove(SlotOf(hero));
        hero.isInTeam = false;
        hero.RemoveTeamBlood();
        MoverOf(hero).ResetHeroPos();
    }

    void ShowTeamIsFull()
    {
        PointAtCount();
        Main.ShowAlertAutoHide(Texts.Get("pvp_team_full"));
    }

    void PointAtCount()
    {
        var count = lblNumbHero.Node;
        count.StopTweens();
        count.Scale = Vector2.One;
        lblNumbHero.TintTo(wrongCount, 0.3f);
        count.PunchScale(0.05f, 1).Then(() => lblNumbHero.Tint = Color.White);
    }
}
