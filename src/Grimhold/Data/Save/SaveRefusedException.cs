namespace Grimhold;

/// <summary>The save can't be opened, and nothing was done to it. The message is for the player.</summary>
public sealed class SaveRefusedException(string message) : Exception(message);
