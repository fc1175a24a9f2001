namespace Grimhold;

public sealed partial class PvpGamePlayControl
{
    public PriceUI btnFight;
    public PvpFindOpponentUI findOpponentUI;

    [NotCopied] public PvpOpponentDataModel? pvpOpponentData;

    /// <summary>Tells whether the player arranges his team: nobody is looked for, and nobody was found.</summary>
    bool IsArranging => pvpOpponentData is null && !findOpponentUI.Node.IsOn;

    public void CheckEnergy() => btnFight.Show(PvpEnergy.MatchPrice);

    /// <summary>Shows the button of the fight while there is a season: between two of them there are no duels.</summary>
    public void CheckSeason() => btnFight.Node.GetAbove<Button>()!.Node.IsOn = PvpManager.GetInstance().HasSeason;

    public void StartBattle()
    {
        if (!IsArranging) return;
        if (dictHeroTeam.Count == 0)
        {
            PointAtCount(); // beside it stands how heroes are placed
            return;
        }
        if (!OstrelHelper.checkInternetAvail())
        {
            Main.ShowAlert(Texts.Get("offline"), Texts.Get("no_internet"));
            return;
        }
        PvpManager.GetInstance().CalculatorDmgFactor(dictHeroTeam.Values.Select(fighter => fighter._heroDataModel));
        // The server hears of those who stand there, also if the saved team was damaged
        PvpTeamManager.GetInstance().SavePvpTeam(dictHeroTeam);
        if (Wallet.CanPay(PvpEnergy.MatchPrice)) findOpponentUI.FindOpponent(dictHeroTeam.Values);
        else EnergyAction();
    }

    public void CancelSearch()
    {
        EndSearch();
        Main.ShowAlertAutoHide(Texts.Get("pvp_cancelled"));
    }

    void EndSearch()
    {
        PvpAPIManager.GetInstance().CancelSearch();
        findOpponentUI.Node.IsOn = false;
    }

    /// <summary>Takes over the opponent; none if the server has nobody, or nobody of use.</summary>
    public void OnRevDataMatching(PvpOpponentDataModel? opponent)
    {
        if (pvpOpponentData is not null) return;
        if (opponent is null || !PvpEnergy.TryPayMatch())
        {
            EndSearch();
            if (opponent is null) Main.ShowAlert("", Texts.Get("pvp_not_opponent"));
            return;
        }
        // Saved with the payment: from here on the match counts, and who leaves has lost it.
        PvpTeamManager.GetInstance().AddNewHistory(opponent, PvpHistoryDBModel.Begun, win: -1, winpoint: -1);
        pvpOpponentData = opponent;
        headerObj.IsOn = footerObj.IsOn = false;
        findOpponentUI.SetOpponentData(opponent);
        opponentUI.SetOpponentData(opponent);
    }
}
