/*
 * Guards the rule that changing state must not hide where a restart cannot reach it. One test
 * feeds small classes to the StateHasAHome analyzer; the other uses reflection to look for screens
 * that hold on to a store.
 */
using System.Reflection;
using Grimhold.Analysis;

namespace Grimhold.Tests;

public class StateHasAHomeTests
{
    /// <summary>
    /// A readonly field is still reported when its content can change, as with a list or new
    /// int[4], while an array written out with its values passes. An instance of the class itself
    /// counts only once it has a mutable field, and Lasting exempts a member.
    /// </summary>
    [Theory]
    [InlineData("static double heardAt;", true)]
    [InlineData("public static Action Sink { get; set; }", true)]
    [InlineData("static event Action Happened;", true)]
    [InlineData("static readonly List<int> seen = [];", true)]
    [InlineData("static HashSet<int> Seen { get; } = new();", true)]
    [InlineData("static readonly int[] counts = new int[4];", true)]
    [InlineData("static readonly Sample instance = new(); public int total;", true)]
    [InlineData("static readonly Sample instance = new();", false)]
    [InlineData("static readonly int[] prices = [1, 2];", false)]
    [InlineData("static bool IsOn { get => Sounds.EffectsOn; set => Sounds.EffectsOn = value; }", false)]
    [InlineData("public static Signal<int> Paid { get; set; } = new();", false)]
    [InlineData("[Lasting(\"a cache\")] static int known;", false)]
    public async Task FindsStaticsThatChange(string member, bool isFound) =>
        Assert.Equal(isFound, await Analysed.Finds(new StateHasAHome(), $$"""
            using System;
            using System.Collections.Generic;
            using Grimhold;
            using Grimhold.Engine;
            class Sample { {{member}} }
            """));

    /// <summary>Popups are made ahead, and wait in their templates while the stores are forgotten.</summary>
    [Fact]
    public void NoScreenKeepsAStore()
    {
        const BindingFlags All = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var screens = typeof(Stores).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Component)));
        // Only a field whose declared type derives directly from Store<> is caught; one typed as a
        // base class or interface, or a deeper subclass, would slip by.
        Assert.DoesNotContain(screens.SelectMany(screen => screen.GetFields(All)),
            field => field.FieldType.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(Store<>));
    }
}
