namespace Grimhold;

/// <summary>The popup that sells the boosters for the points of the run.</summary>
public sealed class PopupEndlessPointControl : Component
{
    const int Points = 100, Seconds = 60;

    public Label lblPoint, lblUnlockAll;
    /// <summary>The labels of how much time the points buy of each.</summary>
    public List<Label> listTime;

    static EndlessDBModel endlessDBModel => EndlessManager.Row;

    protected override void OnCreated() => Watch(EndlessManager.GetInstance().Changed, Show);

    void Show()
    {
        lblPoint.Text = Texts.Format("endless_points", OstrelHelper.FormatGameMoney(endlessDBModel.endlessPoint));
        foreach (var label in listTime) label.Text = Texts.Format("booster_time", Seconds);
        lblUnlockAll.Text = $"{Texts.Get("unlock_all")}\n+{OstrelHelper.FormatMinutes(EndlessPacks.BoosterSeconds)}";
    }

    public void BuyX2TokenAaction() => Buy(Scene.Single<X2TokenEndlessDBAssets>());
    public void BuyX2DamageAction() => Buy(Scene.Single<X2DMGEndlessDBAccess>());
    public void BuyHeadShotAction() => Buy(Scene.Single<x2CritEndlessDBAccess>());

    static void Buy(EndlessBooster? booster)
    {
        if (booster == null) return;
        if (endlessDBModel.endlessPoint < Points)
        {
            Main.ShowAlert("", Texts.Get("alert_no_endless_point"));
            return;
        }
        endlessDBModel.endlessPoint -= Points;
        EndlessManager.SaveRow();
        booster.AddTime(Seconds);
        SoundManager.GetInstance().PlaySound("buy", 1);
    }
}
