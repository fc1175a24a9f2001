namespace Grimhold.Bench;

enum FighterKind { Hero, Ally, Pet, Machine }

/// <summary>One of the army, as the table knows him: "Ally7".</summary>
readonly record struct Fighter(FighterKind Kind, int Id)
{
    /// <summary>
    /// The hero who holds the wall for allies, pets and machines, and is the measure of everybody: he shoots and throws, and nothing else.
    /// </summary>
    public static readonly Fighter Host = new(FighterKind.Hero, 4);

    public bool IsHero => Kind == FighterKind.Hero;

    public override string ToString() => $"{Kind}{Id}";

    public static Fighter Parse(string text)
    {
        int number = text.AsSpan().IndexOfAnyInRange('0', '9');
        return new(Enum.Parse<FighterKind>(text[..number], ignoreCase: true), int.Parse(text[number..]));
    }
}
