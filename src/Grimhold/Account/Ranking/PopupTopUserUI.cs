/*
 * Shows one board at a time and keeps the fetched ones by type, so a return to a tab needs no new
 * request. Opening the popup or a change of the link runs Reload, which empties that store, has
 * TopUserManager send the bests and starts the loader; OnTab starts it for another board.
 */
namespace Grimhold;

/// <summary>The popup of the three boards. Each is fetched once for each opening, after the player's own values were sent.</summary>
public sealed class PopupTopUserUI : Component
{
    const string Unranked = "UnRank";

    public RankBoard board;
    public Label lblRank;
    public Node lblMine, lblNotes, btnLink, btnGamesBoards;

    readonly Dictionary<TopUserType, (List<TopUserModel> Rows, string Rank)> fetched = [];
    TopUserType topUserType = TopUserType.Star;
    Routine? loader;
    bool wasLinked;

    protected override void OnCreated() => Listen(SaveGameVelmoraManager.Changed, () =>
    {
        // A change that leaves the link as it was needs no new fetch; a hidden popup reloads once
        // it is enabled.
        if (Node.IsActive && wasLinked != SaveGameVelmoraManager.IsLinked) Reload();
    });

    protected override void OnEnabled() => Reload();

    void Reload()
    {
        wasLinked = SaveGameVelmoraManager.IsLinked;
        lblNotes.IsOn = btnLink.IsOn = !wasLinked;
        lblMine.IsOn = lblRank.Node.IsOn = wasLinked;
        btnGamesBoards.IsOn = Platform.Now.GamesBoards is not null;
        fetched.Clear();
        // Comes before Load, so that the loader finds these posts under way and waits for them.
        TopUserManager.GetInstance().CheckAll();
        Load();
    }

    public void OnTab(TopUserType type, bool isChosen)
    {
        if (!isChosen) return;
        topUserType = type;
        Load();
    }

    void Load()
    {
        // Without this, a slow answer for the tab just left could be drawn over the chosen one.
        Stop(loader);
        loader = Run(LoadTopUser(topUserType));
    }

    IEnumerator<Wait> LoadTopUser(TopUserType type)
    {
        if (!fetched.ContainsKey(type))
        {
            board.ShowWaiting();
            lblRank.Text = "";
            yield return Wait.Until(() => !TopUserManager.GetInstance().IsSending);
            var call = GameServer.Post(SaveGameConfig.URL_GET_TOP_USER, Request.GetTopUser(GameServer.SignedUserId, (int)type));
            yield return call;
            // A failure stores nothing, so choosing the tab again asks the server anew.
            if (call.Reply is not { IsOk: true } reply || reply.List(Request.Key.KEY_LIST, RankBoard.Rows) is not { } rows)
            {
                board.ShowFailure();
                Main.ShowAlert("", Texts.Get("ranking_error"));
                yield break;
            }
            fetched[type] = (rows.ConvertAll(TopUserModel.Read), ServerReply.Plain(reply.Text(Request.Key.KEY_YOUR_RANK, longest: 8)));
        }
        var (list, rank) = fetched[type];
        board.Show(list,
            Sprites.Get(type switch { TopUserType.Star => "ui/star_on", TopUserType.Level => "ui/menu_map", _ => "ui/stat_power" }));
        // The server's "UnRank" and an empty rank both become the translated text.
        lblRank.Text = rank is Unranked or "" ? Texts.Get("un_rank") : rank;
    }

    public void LinkAction() => Main.ShowPopupProfile(autologin: true);

    public void GamesBoardsAction() => LeaderBoardControl.GetInstance().ShowLeaderBoard();
}
