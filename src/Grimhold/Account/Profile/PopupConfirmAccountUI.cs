namespace Grimhold;

/// <summary>The popup in which a linked player sends this save to the cloud, or takes the cloud's in its place.</summary>
public sealed class PopupConfirmAccountUI : Component
{
    public void OverWriteAction()
    {
        this.CloseOwnPopup();
        SaveGameVelmoraManager.Instance.OverWriteAction();
    }

    public void GetNewDataAction()
    {
        this.CloseOwnPopup();
        SaveGameVelmoraManager.Instance.GetNewDataAction();
    }
}
