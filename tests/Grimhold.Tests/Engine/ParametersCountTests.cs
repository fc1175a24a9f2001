/*
 * Runs the ParametersCount analysis over a small class built around one member, and checks whether
 * it reports a parameter that the member does not use.
 */
using Grimhold.Analysis;

namespace Grimhold.Tests;

public class ParametersCountTests
{
    /// <summary>
    /// Passed over are an underscore name, a virtual method and an interface's method; CompareTo is
    /// added unless the case brings its own.
    /// </summary>
    [Theory]
    [InlineData("void Pay(int amount, string reason) => coins -= amount;", true)]
    [InlineData("public Sample(int first) { }", true)]
    [InlineData("void Pay(int amount, string _reason) => coins -= amount;", false)]
    [InlineData("public Sample(int first) : this() => coins = first; Sample() { }", false)]
    [InlineData("protected virtual void Pay(int amount) { }", false)]
    [InlineData("public int CompareTo(Sample? other) => 0;", false)]
    public async Task FindsWhatHasNoEffect(string member, bool isFound) =>
        Assert.Equal(isFound, await Analysed.Finds(new ParametersCount(), $$"""
            using System;
            class Sample : IComparable<Sample> { int coins; {{member}} {{(member.Contains("CompareTo") ? "" : "public int CompareTo(Sample? other) => 0;")}} }
            """));
}
