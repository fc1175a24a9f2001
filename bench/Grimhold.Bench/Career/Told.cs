namespace Grimhold.Bench;

/// <summary>A tip of a defeat, with the numbers of the hero and the thing that it is about.</summary>
readonly record struct Told(DefeatTip Tip, int Hero, int Item);
