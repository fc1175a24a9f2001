namespace Grimhold;

/// <summary>Calls her airship, as others call owls.</summary>
public class Mainhero10InGame : MainHeroSquirrel;
