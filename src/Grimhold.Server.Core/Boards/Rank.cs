using System.Globalization;

namespace Grimhold.Server;

/// <summary>
/// A place on a board, by the number of those who have more. Counting them stops early, so that a million
/// cost no more than ten thousand.
/// </summary>
readonly record struct Rank(int Ahead)
{
    public const int Counted = 10_000;

    public int Number => Ahead < Counted ? Ahead + 1 : 99_999;

    public string Text => Ahead < Counted ? Number.ToString(CultureInfo.InvariantCulture) : "10000+";
}
