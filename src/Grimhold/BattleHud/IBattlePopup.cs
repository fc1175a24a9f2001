namespace Grimhold;

/// A popup of the battle that fills itself whenever it opens. A result grants and saves here, before it shows anything.
public interface IBattlePopup { void Fill(); }
