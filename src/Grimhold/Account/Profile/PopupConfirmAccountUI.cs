namespace Grimhold;

/// <summary>The popup in which a linked player sends this save to the cloud, or takes the cloud's in its place.</summary>
public sealed class PopupConfirmAccountUI : Component
{
    public PopupController popupController;
    public Node btnOverwrite, btnGetData;
    public DownloadProgress progress;

    protected override void OnCreated() => popupController.Closed += progress.Cancel;

    public void OverWriteAction()
    {
        this.CloseOwnPopup();
        SaveGameVelmoraManager.Instance.OverWriteAction();
    }

    public void GetNewDataAction() => progress.Begin(btnOverwrite, btnGetData);
}
