/*
 * Plays the knife game that belongs to the passes, from the ticket to the point. Enter sets the
 * moment, hands out tickets and opens the booth, and ThrowAt waits for the right turn of the board
 * before it presses. The tests then read the state of the booth and the points and tickets of the
 * pass that is running, since one booth serves both the Lunar and the Anniversary pass.
 */
namespace Grimhold.Tests;

public class KnifeTests : SeasonTest
{
    Main_control Booth => Widget("PopupKnifeGame").Get<Main_control>()!;

    /// <summary>
    /// The pass comes as a function, so that it is looked up after the clock has been set.
    /// </summary>
    void Enter(string moment, Func<EventPass> pass, int tickets)
    {
        AtHome(moment);
        for (int i = 0; i < tickets; i++) pass().AddTicket();
        Do("tap btnKnife", "wait 0.5");
    }

    /// <summary>Throws a knife when the apple still has to turn this far to the bottom of the board.</summary>
    void ThrowAt(int apple, float degrees)
    {
        var (board, aim) = (Booth.rotate_target.Node, Booth.panel.listApple[apple]);
        // The remainder lies between -180 and 180, so the test works across full turns. With the
        // board at 100 and the apple at 66, 14 degrees more make 180, and the knife is thrown. The
        // tests use 14 to hit, as the board turns on while the knife flies, and 120 to miss.
        Until(() => Math.Abs(MathF.IEEERemainder(board.Rotation + aim.Rotation + degrees - 180, 360)) < 3);
        Do("press 540 1200", "wait 0.3");
    }

    [Fact]
    public void ATicketOfTheOpenerBuysAnAttemptAndAnAppleIsAPoint()
    {
        Enter(Lanterns, () => Lunar, tickets: 2);
        Do("tap btnStart", "wait 0.4");
        ThrowAt(0, 14);
        Do("expect \"Excellent!\"", "expect lblNumbPoint 1", "wait 0.3", "tap btnContinue", "wait 0.4");
        ThrowAt(0, 120);
        Do("expect \"Missed!\"", "expect lblNoTicket", "wait 2.4");
        Assert.Equal((Game_statu.main_menu, false), (Booth.game_statu, Booth.panel.btnStart.IsInteractable));
        // The hit is paid to the pass whose ticket was used, and the missed attempt has cost its
        // ticket as well.
        Assert.Equal((0, 1, 0), AfterRestart(() => (Lunar.Tickets, Lunar.Points, Anniversary.Points)));
    }

    [Fact]
    public void TheSecondDaggerBringsASecondAppleAndAFasterBoard()
    {
        Enter(Birthday, () => Anniversary, tickets: 1);
        Buy("btnBuyEvent");
        Do("key back", "wait 0.4", "expect btnActiveEvent", "tap btnStart", "wait 0.4");
        Assert.Equal(101, Booth.rotate_target.rotate_speed);
        ThrowAt(0, 14);
        Assert.Equal(103, Booth.rotate_target.rotate_speed);
        // Index 1 exists only with the second dagger. The first hit does not end the attempt but
        // speeds the board up from 101 to 103.
        ThrowAt(1, 14);
        Assert.Equal((Game_statu.game_over, 2), (Booth.game_statu, Anniversary.Points));
    }

    [Fact]
    public void AnAttemptHasNoMoreDaggersThanItsLevelAndALostOneDropsThem()
    {
        Enter(Birthday, () => Anniversary, tickets: 0);
        // Begins the last level directly, which needs no ticket. Of nine throws only six stick.
        Booth.Begin(Definitions.Get<KnifeGameData>().level_data_array_list[^1]);
        for (int i = 0; i < 9; i++) Booth.Throw();
        Play(0.4);
        Assert.Equal((6, 121f), (Booth.stuckDaggers.ChildCount, Booth.rotate_target.rotate_speed));
        Booth.change_to_game_over(is_win: false);
        Assert.Equal(0, Booth.stuckDaggers.ChildCount);
    }

    [Theory]
    [InlineData(false, Game_statu.main_menu)]
    [InlineData(true, Game_statu.gaming)]
    public void AKeyStartsAnAttemptOnlyWithCheats(bool cheats, Game_statu then)
    {
        Enter(Birthday, () => Anniversary, tickets: 0);
        if (cheats) Cheats.SwitchOn();
        Do("key F2");
        Assert.Equal(then, Booth.game_statu);
    }

    /// <summary>
    /// Two tickets are there and one is spent before the event goes. The back key does not end the
    /// attempt, the throw after midnight still counts, and the booth closes only after the result.
    /// The other ticket is left over.
    /// </summary>
    [Fact]
    public void AnAttemptIsPlayedToItsEndBeforeTheBoothGoesWithItsEvent()
    {
        Enter("2026-07-03 23:59", () => Anniversary, tickets: 2);
        Do("tap btnStart", "wait 0.4", "key back", "wait 0.2", "key back", "wait 0.5");
        On("2026-07-04 00:00");
        ThrowAt(0, 14);
        Do("expect lblNumbPoint 1", "wait 0.3", "tap btnContinue", "wait 0.2", "expect PopupSystemsAlert", "wait until not PopupKnifeGame");
        Assert.Equal(1, Anniversary.Tickets);
    }

    [Fact]
    public void TheSwitchSilencesTheBooth()
    {
        Enter(Birthday, () => Anniversary, tickets: 1);
        Do("tap btn_audio", "mark", "tap btnStart", "wait 0.4", "press 540 1200", "wait 0.3");
        Assert.Equal("False", Prefs.GetText("is_audio_on"));
        // The throw above has really been made, so only the switch can have kept its sound away.
        Assert.DoesNotContain("knife_throw", Sounds.Played);
    }
}
