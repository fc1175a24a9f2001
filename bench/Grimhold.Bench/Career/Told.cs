namespace Grimhold.Bench;

/// <summary>A tip of a defeat, with the numbers of the hero and the thing that it is about, and the level that it names.</summary>
readonly record struct Told(DefeatTip Tip, int Hero, int Thing, int Level);
