/*
 * Plays a timed sequence for a pet's new level: SetBotData fills in picture and texts, then starts
 * Show, which hides everything and reveals it in steps. The waits add up to 1 + 2 + 1.5 + 3 = 7.5
 * real seconds before the popup closes.
 */
namespace Grimhold;

/// <summary>The popup of a duel pet that rose a level. It closes by itself.</summary>
public sealed class PvpBotLevelUI : Component
{
    const float Fades = 0.3f;

    public Label lblName, lblDetail;
    public Image imgBot;
    public Node btnClose, startAnimObj, endAnimObj;

    public void SetBotData(PVPItemDBModel pet)
    {
        imgBot.Sprite = GameAssetDataManager.instance.pvpBotSpriteAssetData.GetSprite($"{pet.id}");
        (lblName.Text, lblDetail.Text) = (PvpPetText.Name(pet.id, pet.level), PvpPetText.Effect(pet.id, pet.level));
        Run(Show(lblName.Get<CanvasGroup>()!, lblDetail.Get<CanvasGroup>()!));
    }

    IEnumerator<Wait> Show(CanvasGroup name, CanvasGroup detail)
    {
        name.Alpha = detail.Alpha = 0;
        btnClose.IsOn = startAnimObj.IsOn = endAnimObj.IsOn = false;
        yield return Wait.RealSeconds(1);
        startAnimObj.IsOn = true;
        yield return Wait.RealSeconds(2);
        startAnimObj.IsOn = false;
        endAnimObj.IsOn = true;
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        name.FadeTo(1, Fades).Real();
        // The detail starts a second after the name and is full at 1.3 seconds, just before the
        // close button appears at 1.5.
        detail.FadeTo(1, Fades).Delay(1).Real();
        yield return Wait.RealSeconds(1.5f);
        btnClose.IsOn = true;
        yield return Wait.RealSeconds(3);
        this.CloseOwnPopup();
    }
}
