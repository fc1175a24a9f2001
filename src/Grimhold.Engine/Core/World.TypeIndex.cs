namespace Grimhold.Engine;

/// <summary>The part of the world that knows who is there: components are found by their type without a search.</summary>
public sealed partial class World
{
    /// <summary>All components of a type that somebody looked for, kept up to date from then on.</summary>
    internal sealed class TypeIndex(Type type)
    {
        const int FirstSweep = 256;

        public readonly Type Type = type;
        public readonly List<Component> All = [];
        readonly HashSet<Component> members = new(ReferenceEqualityComparer.Instance);
        int nextSweep = FirstSweep;
        public Component? Single;
        bool unsorted;

        public void Add(Component c)
        {
            if (!members.Add(c)) return;
            // Labels are looked for once and then come and go by thousands: the destroyed ones must not pile up.
            if (All.Count >= nextSweep)
            {
                Drop(static c => c.IsGone);
                nextSweep = Math.Max(FirstSweep, 2 * All.Count);
            }
            unsorted |= All.Count > 0 && All[^1].age > c.age;
            All.Add(c);
        }

        public List<Component> Active()
        {
            Drop(static c => !c.isEnabled && !c.Node.IsActive || c.IsGone);
            if (unsorted) All.Sort(byAge);
            unsorted = false;
            return All;
        }

        public void Drop(Predicate<Component> isOver)
        {
            int kept = 0;
            for (int i = 0; i < All.Count; i++)
                if (isOver(All[i])) members.Remove(All[i]);
                else All[kept++] = All[i];
            All.RemoveRange(kept, All.Count - kept);
        }
    }

    readonly Dictionary<Type, TypeIndex> indexes = [];
    readonly Dictionary<Type, List<TypeIndex>> indexesOf = [];

    List<TypeIndex> IndexesOf(Component c)
    {
        if (indexesOf.TryGetValue(c.kind.Type, out var list)) return list;
        return indexesOf[c.kind.Type] = FindIndexes(c.kind.Type); // apart, for a lambda costs memory even if it is not reached
    }

    List<TypeIndex> FindIndexes(Type type) => [.. indexes.Values.Where(i => i.Type.IsAssignableFrom(type))];

    internal TypeIndex IndexOf(Type type)
    {
        if (indexes.TryGetValue(type, out var index)) return index;
        indexes[type] = index = new(type);
        indexesOf.Clear();
        foreach (var root in Roots) Collect(root, index);
        return index;
    }

    static void Collect(Node n, TypeIndex into)
    {
        if (!n.IsActive) return;
        foreach (var c in n.components)
            if (into.Type.IsInstanceOfType(c) && c.isEnabled) into.Add(c);
        if (n.children != null)
            foreach (var child in n.children) Collect(child, into);
    }
}
