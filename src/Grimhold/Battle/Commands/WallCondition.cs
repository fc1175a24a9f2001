/*
 * Mark keeps the castle and its blood, and Wrong compares the present blood with them, returning
 * null when the condition holds.
 */
namespace Grimhold;

sealed class WallCondition() : ScriptCondition("wall", "mended | hurt  since the mark")
{
    CastleIngameController? markedCastle;
    double marked;

    public override void Mark()
    {
        markedCastle = Castle;
        marked = markedCastle.OrNull()?.curBlood ?? 0;
    }

    public override string? Wrong(string text)
    {
        var castle = Castle ?? throw new FormatException("there is no battle");
        // A mark from another castle does not count; castle.blood stands in.
        double now = castle.curBlood, then = castle == markedCastle ? marked : castle.blood;
        // Both comparisons are strict, so unchanged blood fails either word.
        bool holds = text switch
        {
            "mended" => now > then,
            "hurt" => now < then,
            _ => throw new FormatException("the wall is mended or hurt")
        };
        return holds ? null : $"the wall has {now:0} after {then:0}";
    }
}
