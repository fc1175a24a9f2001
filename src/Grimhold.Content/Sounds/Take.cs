namespace Grimhold.Content;

/// <summary>
/// What a layer is rendered for: the note that an instrument plays, the dice and number of this take, the length of a loop.
/// </summary>
sealed record Take(Random Dice, double Note = 0, double Held = 0, double Force = 1, double Loop = 0, int Number = 0);
