namespace Grimhold;

/// <summary>
/// The five places on the castle and the list below them, which offers those who could take the chosen place. They get there
/// by a drag, or from their popup.
/// </summary>
public sealed class CastleSlotUI : Component
{
    const int CountSteps = 10;
    const float StepSeconds = 0.02f;

    /// <summary>The places on the castle, by their slots.</summary>
    public List<HeroInCastleUI> slots;
    public Label lblCP;
    public CellList listAllies;
    /// <summary>The cell that follows the pointer during a drag.</summary>
    public HeroCellTabCastleUI dragged;

    /// <summary>Raised with the line-up's power whenever that has changed.</summary>
    public Signal<long> PowerChanged { get; set; } = new();

    [NotCopied] public int selectSlot;

    CharacterModel? chosen;
    long totalCp = -1;
    Routine? counting;

    protected override void OnCreated()
    {
        selectSlot = LineUp.FirstFree;
        Watch(AllyRoster.Changed, LoadHeroSlotOnCastle);
        Watch(ItemUpgrade.Changed, LoadHeroSlotOnCastle);
    }

    protected override void OnDisabled()
    {
        Stop(counting);
        counting = null;
        dragged.Node.IsOn = false;
    }

    List<CharacterModel> Listed =>
        [.. selectSlot == 0 ? Profile.listMainCharacter.listCharacters.OrderBy(hero => hero.charID) : AllyRoster.ByRarity];

    void LoadHeroSlotOnCastle()
    {
        for (int i = 0; i < slots.Count; i++) slots[i].Show(i, isChosen: i == selectSlot);
        listAllies.Show(Listed, (HeroCellTabCastleUI cell, CharacterModel hero) => cell.SetHeroData(hero, hero == chosen));
        ReloadCP();
    }

    public void Choose(int slot)
    {
        chosen = LineUp.At(slot);
        selectSlot = slot;
        LoadHeroSlotOnCastle();
        listAllies.ScrollTo(Listed.FindIndex(hero => hero == chosen) is > LineUp.Slots and var far ? far : 0);
    }

    /// <summary>Chooses a place. A second tap opens who stands there.</summary>
    public void SelectHeroInLineUp(int slot)
    {
        if (!LineUp.IsOpen(slot)) Main.ShowAlertAutoHide(Texts.Get("castle_slot_locked"));
        else if (slot == selectSlot && LineUp.At(slot) is { } hero) Open(hero);
        else Choose(slot);
    }

    public void SelectHero(HeroCellTabCastleUI cell)
    {
        chosen = cell.curHero!;
        listAllies.Refresh();
        Open(chosen);
    }

    void Open(CharacterModel hero)
    {
        if (hero.isSupport) GamePopupController.instance?.ShowPopupCastleAlly(hero, this);
        else HeroHomeTab.instance?.ShowHero(hero);
    }

    /// <summary>Puts an ally into the chosen place, or takes him down from the wall.</summary>
    public void EquipAlliesHero(CharacterModel ally)
    {
        if (LineUp.Holds(ally)) LineUp.TakeOut(ally);
        else Place(selectSlot, ally);
    }

    void Place(int slot, CharacterModel hero)
    {
        if (!LineUp.Place(slot, hero)) return;
        SoundManager.GetInstance().PlaySound(SoundManager.Equip_sfx, 1);
        slots[slot].Land();
        // The next ally shall not push this one off while a place is free.
        Choose(slot > 0 && LineUp.At(LineUp.FirstFree) is null ? LineUp.FirstFree : slot);
    }

    // ---------------------------------------------------------------- dragging

    public void OnMoveHero(CharacterModel hero, Vector2 to)
    {
        if (!dragged.Node.IsOn)
        {
            dragged.Node.IsOn = true;
            dragged.SetHeroData(hero);
        }
        dragged.Node.WorldPosition = to;
        for (int i = 0; i < slots.Count; i++) slots[i].Invite(LineUp.Takes(i, hero), slots[i].Covers(to));
    }

    public void EndMoveHero(CharacterModel hero, Vector2 at)
    {
        dragged.Node.IsOn = false;
        if (!Node.IsActive) return;
        LoadHeroSlotOnCastle();
        if (Pointer.Lost) return; // another window has come up: the player has not let go
        if (slots.FindIndex(slot => slot.Covers(at)) is >= 0 and var hit) Place(hit, hero);
    }

    // ---------------------------------------------------------------- power

    void ReloadCP()
    {
        long before = totalCp;
        totalCp = LineUp.Power;
        if (totalCp == before && counting is not null) return;
        LineUp.Report(totalCp);
        PowerChanged.Raise(totalCp);
        Stop(counting);
        counting = Node.IsActive ? Run(Count(before)) : null; // an ally's popup can stand over another tab by now
    }

    IEnumerator<Wait> Count(long from)
    {
        long step = (totalCp - from) / CountSteps;
        for (int i = 1; i < CountSteps && step != 0; i++)
        {
            ShowCP(from + i * step);
            yield return Wait.RealSeconds(StepSeconds);
        }
        ShowCP(totalCp);
    }

    void ShowCP(long power) => lblCP.Text = Texts.Format("team_cp", OstrelHelper.FormatGameMoney(power));
}
