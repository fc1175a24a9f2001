namespace Grimhold;

/// <summary>The fields of a request, in the order in which they were added; a value that is replaced keeps its place.</summary>
public sealed class Form : OrderedDictionary<string, string>;
