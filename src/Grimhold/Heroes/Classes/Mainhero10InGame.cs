namespace Grimhold;

/// <summary>A hero who calls her airship, as others call owls.</summary>
public class Mainhero10InGame : MainHeroSquirrel;
