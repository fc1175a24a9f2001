/*
 * Draws one pet from the store of owned pets and sells it while it is locked. CheckData watches
 * that store's Changed signal, so UnlockPet only adds effect and sound and leaves the redraw to
 * the signal.
 */
namespace Grimhold;

/// <summary>The cell of one duel pet in the panel: what it gives, or what it costs.</summary>
public sealed class PvpPetCellUI : Component
{
    public int petID = 1;
    public Label lblLevel, lblName, lblDetail;
    public Image imgPet;
    public PriceUI btnBuy;
    public Node lockObj, unlockFX;

    protected override void OnCreated() => Watch(PvpPetManager.GetInstance().Changed, CheckData);

    void CheckData()
    {
        // A pet that is not owned counts as level 0, for which Effect still promises a value: 5 *
        // 0 + 20 = 20 for pet 1.
        int level = PvpPetManager.GetInstance().GetItemWithID(petID)?.level ?? 0;
        imgPet.Sprite = Definitions.Get<PvpPetData>().GetPet(petID)!.imgPet;
        btnBuy.Node.GetAbove<Button>()!.Node.IsOn = lockObj.IsOn = imgPet.IsGrey = level == 0;
        btnBuy.Show(PvpPetManager.PriceOf(petID));
        lblLevel.Text = level > 0 ? Texts.Format("lv", level) : "";
        (lblName.Text, lblDetail.Text) = (PvpPetText.Name(petID, level), PvpPetText.Effect(petID, level));
    }

    public void UnlockPet()
    {
        if (!PvpPetManager.GetInstance().TryUnlock(petID)) return;
        unlockFX.IsOn = true;
        SoundManager.GetInstance().PlaySound(SoundManager.Cannon_1, 1);
    }
}
