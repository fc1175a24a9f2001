/*
 * Runs the DestroyedIsNotNull analyser over a small class with one expression put into Use, and
 * checks whether it reports that expression.
 */
using Grimhold.Analysis;

namespace Grimhold.Tests.Engine;

public class DestroyedIsNotNullTests
{
    /// <summary>
    /// The type and the field both matter: part is a Node too but public and not marked NotCopied,
    /// and text is a plain string, so neither is reported.
    /// </summary>
    [Theory]
    [InlineData("target?.Name", true)]
    [InlineData("target ?? part", true)]
    [InlineData("target ??= part", true)]
    [InlineData("aimed is { IsOn: true }", true)]
    [InlineData("target.OrNull()?.Name", false)]
    [InlineData("aimed != null", false)]
    [InlineData("part?.Name", false)]
    [InlineData("text?.Length", false)]
    public async Task FindsTestsThatMissADestruction(string use, bool isFound) =>
        Assert.Equal(isFound, await Analysed.Finds(new DestroyedIsNotNull(), $$"""
            using Grimhold.Engine;
            class Archer : Component
            {
                public Node part;
                [NotCopied] public Collider aimed;
                Node target;
                string text;
                object Use() => {{use}};
            }
            """));
}
