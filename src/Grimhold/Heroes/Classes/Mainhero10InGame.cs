namespace Grimhold;

/// Calls her airship, as others call owls.
public class Mainhero10InGame : MainHeroSquirrel;
