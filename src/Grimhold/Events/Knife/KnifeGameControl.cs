namespace Grimhold;

/// <summary>Ties the knife game to the event that has opened it: a ticket for an attempt, a point for an apple.</summary>
public sealed class KnifeGameControl : Component
{
    const float MessageFor = 2;

    public Main_control game;
    public Label lblNumbKnife, lblNumbPoint, lblNumbTicket;
    /// <summary>Says why no attempt can begin.</summary>
    public Label lblNoTicket;
    public Node closeObj, eventShop, btnActiveEvent, messages, levelObj;
    public PackButton btnBuyEvent;
    /// <summary>The buttons of an attempt, and of the next one.</summary>
    public Button btnStart, btnContinue;
    /// <summary>The apples, one for each dagger that a ticket can give.</summary>
    public List<Node> listApple;
    /// <summary>The template of a message.</summary>
    public Node lblStatus;

    EventPass? opener;

    EventPass Pass => opener ?? EventDataManager.GetInstance();

    protected override void OnCreated() => Listen(IAPMoneyController.Instance().OnIapSuccess, _ => Show());

    /// <summary>
    /// Keeps the back key refused while an attempt runs, for it would throw the ticket away. It takes its refusal back with each press.
    /// </summary>
    protected override void OnFrame()
    {
        if (game.game_statu == Game_statu.gaming) Game.canDissmissPopup = false;
    }

    protected override void OnDisabled() => GameDataManager.Known?.canDissmissPopup = true;

    public void SetEvent(EventPass pass)
    {
        opener = pass;
        Show();
    }

    public void Show()
    {
        bool isPlaying = game.game_statu == Game_statu.gaming, hasTwo = EventDataManager.GetInstance().HasTwoDaggers;
        lblNumbTicket.Text = $"{Pass.Tickets}";
        lblNumbPoint.Text = OstrelHelper.FormatGameMoney(Pass.Points);
        bool canStart = Pass.Tickets > 0 && !Pass.IsFull;
        lblNoTicket.Node.IsOn = !canStart && !isPlaying;
        lblNoTicket.Term = Pass.IsFull ? "knife_full" : "alert_no_ticket";
        btnStart.IsInteractable = btnContinue.IsInteractable = canStart;
        (closeObj.IsOn, levelObj.IsOn) = (!isPlaying, isPlaying);
        Get<SeasonPage>()?.IsBusy = game.game_statu != Game_statu.main_menu; // an attempt that was paid for is played to its end
        Game.canDissmissPopup = !isPlaying;
        eventShop.IsOn = Pass.IsRunning && (hasTwo || Pass.CanUseSecondDagger);
        btnBuyEvent.Pack = SecondDagger.PackID;
        (btnBuyEvent.Node.IsOn, btnActiveEvent.IsOn) = (!hasTwo, hasTwo);
    }

    public bool TakeTicket()
    {
        if (Get<SeasonPage>() is { IsOver: true })
        {
            game.change_to_main_menu();
            return false;
        }
        if (Pass.TakeTicket()) return true;
        Main.ShowAlert("", Texts.Get("alert_no_ticket"));
        return false;
    }

    public void PlayGame(int apples)
    {
        for (int i = 0; i < listApple.Count; i++) listApple[i].IsOn = i < apples;
    }

    public void UpdateRemain(int remain) => lblNumbKnife.Text = Texts.Format("knife_remain", remain);

    public void ClaimApple()
    {
        Pass.AddPoints(1);
        Show();
        lblNumbPoint.Node.PunchScale(0.4f, 0.3f).Real();
        var message = Tell();
        message.Tint = Palette.Read("gold3");
        message.Term = "knife_hit_apple";
    }

    public void ShowMissApple() => Tell();

    /// <summary>Makes the label of a new message, which takes the place of the last.</summary>
    Label Tell()
    {
        foreach (var old in messages.Children) old.IsOn = false;
        var message = lblStatus.Copy(messages);
        message.Destroy(MessageFor, real: true);
        return message.GetBelow<Label>()!;
    }
}
