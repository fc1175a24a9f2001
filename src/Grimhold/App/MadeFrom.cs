namespace Grimhold;

/// <summary>
/// What a screen was made from. Whoever keeps a screen makes it anew once this is no longer the same: a copy doesn't follow its template,
/// nor do labels that code has filled follow a change of language.
/// </summary>
/// <param name="Language">The language in which code has filled the screen's labels.</param>
/// <param name="Templates">The count of changes that a developer had made to templates and pictures by then.</param>
public readonly record struct MadeFrom(string Language, int Templates)
{
    /// <summary>What a screen that is made in this moment comes from.</summary>
    public static MadeFrom Now => new(Texts.Language, Engine.Templates.Version);
}
