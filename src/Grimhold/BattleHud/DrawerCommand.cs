namespace Grimhold;

/// <summary>
/// Opens or shuts the drawer in a script, so that the same one holds in windows of every width: in a wide one the drawer stands open beside
/// the street.
/// </summary>
sealed class DrawerCommand()
    : ScriptCommand("drawer", "[shut]  press its arrow if the heroes' drawer is shut; shut: if it covers the street")
{
    /// <summary>Seconds in which the drawer comes or goes.</summary>
    const double Moves = 0.5;

    public override Func<bool> Run(string text)
    {
        if (text is not ("" or "shut")) throw new FormatException("say drawer, or drawer shut");
        if (BattleDrawer.instance is not { } drawer) throw new FormatException("no battle runs");
        bool isPressed = text == "" ? !drawer.IsOpen : drawer is { IsOpen: true, IsBeside: false };
        if (isPressed) Pointer.Tap(text == "" ? drawer.btnDrawer : drawer.btnClose);
        double ready = GameTime.Real + (isPressed ? Moves : 0);
        return () => GameTime.Real >= ready;
    }
}
