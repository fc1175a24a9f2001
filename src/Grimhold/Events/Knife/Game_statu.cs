namespace Grimhold;

/// <summary>The states of the knife game.</summary>
public enum Game_statu { main_menu, gaming, game_over }
