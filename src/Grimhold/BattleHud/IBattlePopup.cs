namespace Grimhold;

/// <summary>A popup of the battle that fills itself whenever it opens. A result grants and saves here, before it shows anything.</summary>
public interface IBattlePopup { void Fill(); }
