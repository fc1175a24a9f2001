namespace Grimhold;

/// <summary>
/// The show of an opened case: it trembles, bursts open, and its prizes come out one by one. They are the player's before it begins.
/// </summary>
public sealed class CaseOpeningUI : ClaimShow
{
    const float Each = 0.4f, Settles = 0.45f, Rises = 0.3f;

    /// <summary>The second of the sounds in which they burst.</summary>
    const float Burst = 1.54f;

    public Node panel;
    public Image imgChest;
    public Node burst;

    Sprite open;
    CanvasGroup page;

    protected override float Before => Burst + Settles;

    /// <summary>Shows a case burst open. Without prizes there is no show.</summary>
    public static void Show(TreaSureModel box, List<CaseOpening.Prize> prizes)
    {
        if (prizes.Count > 0) PopupManager.Open("PopupCaseOpening").Get<CaseOpeningUI>()!.ShowPrizes(box, prizes);
    }

    void ShowPrizes(TreaSureModel box, List<CaseOpening.Prize> prizes)
    {
        var pictures = GamePrefabsManager.instance;
        imgChest.Sprite = pictures.listImgLootBox[(int)box.treasureType];
        open = pictures.listImgLootBoxOpen[(int)box.treasureType];
        page = panel.Get<CanvasGroup>() ?? panel.Add<CanvasGroup>();
        page.Alpha = 0;
        foreach (var prize in prizes) Add(cell => cell.Show(prize.Reward, prize.Hero));
        Begin(Each);
        SoundManager.GetInstance().PlaySound(prizes.Max(prize => prize.Tier) switch
        {
            CaseRare.Normal => "chest_common",
            CaseRare.Medium => "chest_rare",
            _ => "chest_epic"
        }, 1);
        CallLaterReal(Burst, OpenChest);
    }

    /// <summary>Opens the chest, which makes room above the page for what was in it.</summary>
    void OpenChest()
    {
        CancelCall(OpenChest);
        if (imgChest.Sprite == open) return;
        imgChest.Sprite = open;
        burst.IsOn = true;
        imgChest.Get<Animator>()!.Play("ChestBursts");
        page.FadeTo(1, Rises).Real();
        var above = new Vector2(0, panel.Box!.Size.Y / 2 + 230);
        imgChest.Node.Parent!.MoveTo(above, Rises).Real();
        imgChest.Node.Parent!.ScaleTo(0.8f, Rises).Real();
    }

    public override void ShowRest()
    {
        OpenChest();
        base.ShowRest();
    }
}
