namespace Grimhold.Tests;

/// <summary>Base of tests with a player at home, and a line to the game's own server on which a test may listen and meddle.</summary>
public abstract class AccountTest : AppTest
{
    /// <summary>What the game has asked of the server, in order: "SetConfigServlet PetDBModel".</summary>
    protected readonly List<string> asked = [];

    /// <summary>
    /// Stands between the game and its server. It gets the request as it stands in the list, and a way to the true answer.
    /// </summary>
    protected Func<string, Func<HttpAnswer?>, HttpAnswer?> meddle = (_, answer) => answer();

    protected const string Login = nameof(PlayerSaveLoginDBModel);

    protected static bool IsLinked => SaveGameVelmoraManager.IsLinked;

    protected void ComeHome(string progress)
    {
        Do($"progress {progress}");
        Http.LocalServer = (path, fields) =>
        {
            asked.Add($"{path.Split('/', '?')[1]} {fields.FirstOrDefault(field => field.Name == "keyName").Value}".Trim());
            return meddle(asked[^1], () => EmbeddedServer.Answer(path, fields));
        };
        Settle();
    }

    /// <summary>Plays until nothing has been asked for a while.</summary>
    protected void Settle()
    {
        for (int before = -1; before != asked.Count; Play(1.2)) before = asked.Count;
    }

    protected void Link()
    {
        Do("tap btnProfile", "wait 0.5", "tap linkAccountObj", "wait 0.5");
        Widget("txtUserName").Get<TextInput>()!.Text = "Old Kettle";
        Do("tap btnLogin");
        Settle();
        PopupManager.Instance.CloseAll();
        Play(0.5);
    }

    /// <summary>Leaves the device and its server as they are, but takes the save and the preferences away.</summary>
    protected static void LoseTheSave()
    {
        World.Now.Exit();
        World.Restart();
        foreach (var file in Directory.GetFiles(DataFolder.Root)
            .Where(file => Path.GetFileName(file) is not ("device-id.txt" or "services.json") && !file.Contains(EmbeddedServer.FileName)))
            File.Delete(file);
    }

    /// <summary>What a download brings: all rows of each table, as one text.</summary>
    protected static Dictionary<string, string> Tables(SaveConnection db) => SaveTables.Names.Where(name => name != Login)
        .ToDictionary(name => name,
            name => string.Join('\n', db.Rows(SaveTables.RowsOf(name)!).Select(row => Json.Write(row.GetType(), row, indented: false))));

    /// <summary>Plays until it holds, for a real server, whose answers take real time.</summary>
    protected void Await(Func<bool> test) => Until(() =>
    {
        Thread.Sleep(2);
        return test();
    }, most: 250);

    /// <summary>Asks the server who has come how far: "Nightjar 25".</summary>
    protected List<string> AskForLevels()
    {
        ServerReply? board = null;
        GameServer.Ask(SaveGameConfig.URL_GET_TOP_USER, userId => Request.GetTopUser(userId, (int)TopUserType.Level))
            .Then(reply => board = reply);
        Await(() => board is not null);
        return board!.List("list", 50)!.ConvertAll(row => $"{row.Name("userName")} {row.Whole("point")}");
    }

    protected static string Shown(string label) => Widget(label).Get<Label>()!.Text;
}
