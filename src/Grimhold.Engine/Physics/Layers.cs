namespace Grimhold.Engine;

/// <summary>A set of layers. A single layer serves as the set that holds only it.</summary>
public readonly record struct LayerMask(uint Bits)
{
    public static readonly LayerMask All = new(uint.MaxValue);
    public static implicit operator LayerMask(int layer) => new(1u << layer);
    public static LayerMask operator |(LayerMask a, LayerMask b) => new(a.Bits | b.Bits);
    public bool Has(int layer) => (Bits >> layer & 1) != 0;
}

/// <summary>Tells which layers can touch each other; all can unless excluded.</summary>
public static class Layers
{
    static readonly uint[] excluded = new uint[32];
    static readonly Dictionary<string, int> names = [];

    /// <summary>Names the layers for templates as the constants of this class are named.</summary>
    public static void NameAs(Type constants)
    {
        foreach (var field in constants.GetFields())
            if (field is { IsLiteral: true } && field.GetRawConstantValue() is int layer) names[field.Name] = layer;
    }

    public static IReadOnlyDictionary<string, int> Names => names;

    public static void Exclude(int a, int b)
    {
        excluded[a] |= 1u << b;
        excluded[b] |= 1u << a;
    }

    internal static bool Touch(int a, int b) => (excluded[a] >> b & 1) == 0;
}
