namespace Grimhold;

/// <summary>How the knife game stands.</summary>
public enum Game_statu { main_menu, gaming, game_over }
