/*
 * Runs the knife game through its three states, with Enter as the one place that changes them. An
 * attempt starts in on_game_start_btn, which takes a ticket, and goes through change_to_gaming to
 * Begin. Throw sends off copies of the dagger, which fly by themselves and call CollectApple for
 * an apple they meet and Stick at the board. Each one that sticks raises dagger_index, and the
 * last ends the attempt. The list of daggers also holds those in the air, so its count can be
 * ahead of dagger_index.
 */
namespace Grimhold;

/// <summary>The knife game: menu, attempt and its end. Tickets and points are the business of its <see cref="KnifeGameControl"/>.</summary>
public sealed class Main_control : Component
{
    const float BackToMenu = 2, Thrown = 0.3f;

    public KnifeGameControl panel;
    public Audio_control audio;
    public Canvas_grounp_fade game_obj_ui_main_menu, game_obj_gaming, game_obj_game_over;
    public Node gaming_object_parent, board, stuckDaggers, flyingDaggers, launcher;
    public Rotate_target rotate_target;
    public List<Image> dagger_account_show_parent;
    public Label text_level;

    /// <summary>The templates of what is thrown and met.</summary>
    public Dagger_control dagger;
    public Node hitEffect, appleEffect;

    readonly List<Dagger_control> daggers = [];
    Level_data level_data_current = new();
    /// <summary>How many daggers have stuck.</summary>
    int dagger_index;

    [NotCopied] public Game_statu game_statu { get; private set; }

    static KnifeGameData Config => Definitions.Get<KnifeGameData>();

    protected override void OnStarted() => change_to_main_menu();

    void Enter(Game_statu statu)
    {
        game_statu = statu;
        // Drops a return to the menu that is still pending, else it would cut off an attempt begun
        // within 2 seconds after the last one.
        CancelCall(on_main_menu_btn);
        if (statu == Game_statu.game_over) CallLaterReal(BackToMenu, on_main_menu_btn);
        game_obj_ui_main_menu.Show(statu == Game_statu.main_menu);
        game_obj_gaming.Show(statu == Game_statu.gaming);
        game_obj_game_over.Show(statu == Game_statu.game_over);
        gaming_object_parent.IsOn = statu != Game_statu.main_menu;
        launcher.IsOn = statu == Game_statu.gaming;
        text_level.Text = Texts.Format("knife_level", 1);
        // Comes after the new state is set, because the panel reads game_statu for its buttons and
        // the back key.
        panel.Show();
    }

    public void change_to_main_menu() => Enter(Game_statu.main_menu);

    /// <summary>
    /// The second entry is the level for players who own two daggers, the first is for the others.
    /// </summary>
    public void change_to_gaming() => Begin(Config.level_data_array_list[EventDataManager.GetInstance().HasTwoDaggers ? 1 : 0]);

    public void Begin(Level_data level)
    {
        // The daggers of the last attempt stay until the next one begins, so they are cleared here
        // and not at its end.
        foreach (var old in daggers) old.Node.Destroy();
        daggers.Clear();
        level_data_current = level;
        dagger_index = 0;
        rotate_target.rotate_speed = Config.target_rotate_speed;
        rotate_target.Quicken(level, 0);
        Enter(Game_statu.gaming);
        ShowDaggers();
    }

    void ShowDaggers()
    {
        var icons = dagger_account_show_parent;
        // Counts by daggers that have stuck, not by those thrown: of 5 with 2 stuck and 1 in the
        // air, 3 icons stay bright.
        int all = level_data_current.dagger_account, left = all - dagger_index;
        while (icons.Count < all) icons.Add(icons[0].Copy(icons[0].Node.Parent));
        for (int i = 0; i < icons.Count; i++)
        {
            icons[i].Node.IsOn = i < all;
            icons[i].Tint = i < left ? Color.White : Color.White * Thrown;
        }
        panel.UpdateRemain(left);
    }

    /// <summary>Throws a dagger. Several may be in the air at once, but no more than the attempt has.</summary>
    public void Throw()
    {
        // Compares the daggers thrown, not those stuck, so quick presses can't throw more than the
        // attempt has.
        if (game_statu != Game_statu.gaming || daggers.Count == level_data_current.dagger_account) return;
        audio.play_shoot_sound();
        var thrown = dagger.Copy(flyingDaggers);
        thrown.Node.Position = launcher.Position;
        thrown.Throw(this);
        daggers.Add(thrown);
        // Hides the launcher after the last throw, though the state stays at gaming until that
        // dagger sticks.
        launcher.IsOn = daggers.Count < level_data_current.dagger_account;
        launcher.Scale = new(0.4f);
        launcher.ScaleTo(1, 0.2f).Ease(Ease.OutBack).Real();
    }

    public void CollectApple(Node apple, Vector2 at)
    {
        // Daggers pass over an apple that is off, so this keeps it from being counted again in the
        // next frame or by another dagger.
        apple.IsOn = false;
        audio.play_hit_the_target_sound();
        audio.play_success_audio();
        Burst(appleEffect, at);
        panel.ClaimApple();
    }

    public void Stick(Dagger_control stuck)
    {
        audio.play_hit_the_target_sound();
        Burst(hitEffect, stuck.Node.Position);
        stuck.Node.SetParent(stuckDaggers);
        Shake(new(0, 22), 0.2f);
        change_dagger(stuck.isClaimApple);
    }

    void Burst(Node effect, Vector2 at)
    {
        var copy = effect.Copy(gaming_object_parent);
        copy.Position = at;
        copy.Get<Particles>()?.Restart(); // else they come from where the copy was made
        copy.Destroy(BackToMenu, real: true);
    }

    void Shake(Vector2 by, float seconds)
    {
        // A hit may come while the board still shakes from the last one; without the stop and the
        // return to zero it would shake around a shifted place.
        board.StopTweens();
        board.Position = Vector2.Zero;
        board.PunchPosition(by, seconds).Real();
    }

    void change_dagger(bool isClaimApple)
    {
        dagger_index++;
        ShowDaggers();
        // A dagger that sticks after the attempt has ended changes nothing but the count and the
        // icons.
        if (game_statu != Game_statu.gaming) return;
        bool isLast = dagger_index >= level_data_current.dagger_account;
        if (!isClaimApple) panel.ShowMissApple();
        if (isLast || !isClaimApple) audio.play_fail_audio();
        if (isLast) Enter(Game_statu.game_over);
        else rotate_target.Quicken(level_data_current, dagger_index);
    }

    public void change_to_game_over(bool is_win)
    {
        if (is_win) audio.play_success_audio();
        else
        {
            audio.play_fail_audio();
            Shake(new(30, 0), 0.4f);
            foreach (var falling in daggers)
            {
                falling.Node.SetParent(flyingDaggers);
                falling.dragger_drop_down();
            }
        }
        Enter(Game_statu.game_over);
    }

    /// <summary>Begins an attempt, also for the button that goes on after one: each takes a ticket.</summary>
    public void on_game_start_btn()
    {
        // The state is tested first, so a press during an attempt takes no ticket.
        if (game_statu == Game_statu.gaming || !panel.TakeTicket()) return;
        audio.play_btn_sound();
        change_to_gaming();
        // Has to follow change_to_gaming, which sets the level: its number of daggers is also the
        // number of apples put out.
        panel.PlayGame(level_data_current.dagger_account);
    }

    public void on_main_menu_btn()
    {
        // Runs for the button and also for the delayed call that Enter makes at the end of an
        // attempt, so the button's sound is heard then, too.
        audio.play_btn_sound();
        change_to_main_menu();
    }
}
