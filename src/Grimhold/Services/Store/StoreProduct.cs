namespace Grimhold;

/// <summary>A product that is on sale, and what it costs where the player lives.</summary>
public readonly record struct StoreProduct(string Id, decimal Price, string IsoCurrencyCode);
