namespace Grimhold;

/// <summary>The popup that asks how the player likes the game.</summary>
public sealed class PopupRateGame : Component
{
    static readonly string[] msg = ["rate_msg1", "rate_msg1", "rate_msg2", "rate_msg3", "rate_msg4"];
    const int Good = 3; // from the fourth star on

    /// <summary>The buttons of the five stars. Each has a picture "lit".</summary>
    public List<Button> imgStar;
    public Label lblAllert;

    int curStar = 4;

    protected override void OnCreated() => Node.Get<PopupController>()!.Closed += () => Remember("Show_later", Days.Number);

    protected override void OnEnabled() => SelectStar(curStar);

    /// <summary>Chooses a star, counted from 0.</summary>
    public void SelectStar(int star)
    {
        curStar = star;
        for (int i = 0; i < imgStar.Count; i++) imgStar[i].Node.Find("lit")!.IsOn = i <= star;
        lblAllert.Text = Texts.Format(msg[star], star < Good ? "<color=\"red\">" : "<color=\"orange\">", "</color>");
    }

    /// <summary>Takes the answer. Who likes the game best is led to where others can read that.</summary>
    public void RateAction()
    {
        if (curStar == 4 && Definitions.Get<Addresses>().storePage is { Length: > 0 } page) Device.OpenPage(page);
        this.CloseOwnPopup();
        Main.ShowAlert(Texts.Get("thank_you"), Texts.Get("alert_rate1"));
        Remember("isShowRating", 1);
    }

    /// <summary>Puts the question off for some weeks, as every other way to close it does.</summary>
    public void LaterAction() => this.CloseOwnPopup();

    static void Remember(string answer, int value)
    {
        Prefs.SetInt(answer, value);
        Prefs.Save();
    }
}
