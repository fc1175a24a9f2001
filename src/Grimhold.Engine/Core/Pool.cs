namespace Grimhold.Engine;

/// <summary>
/// Reuses short-lived objects: bullets, effects, coins. A pool is found by the name of its node, or held by who needs it. What comes
/// back waits below the pool, switched off, and is as its last life left it when it is taken again.
/// </summary>
public sealed class Pool : Component
{
    /// <summary>Copies of one template that nobody uses.</summary>
    internal sealed class Stock(Pool pool)
    {
        public readonly Pool Pool = pool;
        public readonly Stack<Node> Idle = new();
    }

    readonly record struct Leave(Node Node, int Life, double Due);

    readonly Dictionary<Node, Stock> stocks = [];
    readonly List<Leave> leaving = [];

    /// <summary>Finds a pool by the name of its node; none if the scene has no such pool, and then the caller skips the step.</summary>
    public static Pool? Find([Names("pool")] string name) => World.Now.Pools.GetValueOrDefault(name).OrNull();

    /// <summary>
    /// Gives out an object with its first hooks behind it, for the caller to arm. Without a parent it stays below the pool.
    /// </summary>
    public Node Take(Node template, Vector2 position, Node? parent = null)
    {
        if (IsGone) return Copying.Double(template); // in no scene, so nothing comes of it
        var stock = StockOf(template);
        Node? node = null;
        while (stock.Idle.Count > 0 && (node = stock.Idle.Pop()).IsGone) node = null;
        node ??= Make(template, stock);
        node.isIdle = false;
        node.Life++;
        node.SetParent(parent.OrNull() ?? Node, keepWorldPlace: false);
        node.WorldPosition = position;
        node.WorldRotation = template.Rotation;
        node.IsOn = true;
        return node;
    }

    public T Take<T>(T template, Vector2 position, Node? parent = null) where T : Component =>
        (T)Take(template.Node, position, parent).components[template.Node.components.IndexOf(template)];

    /// <summary>
    /// Switches an object off and keeps it, at once or after some seconds of game time. If it has come back by then, or
    /// has begun another life, nothing happens. What is of no pool is destroyed.
    /// </summary>
    public void Return(Node? node, float after = 0)
    {
        if (IsGone || node.OrNull() is not { } back) return;
        if (after > 0)
        {
            leaving.Add(new(back, back.Life, GameTime.Now + after));
            return;
        }
        if (back.stock is not { } stock)
        {
            back.Destroy();
            return;
        }
        if (back.isIdle) return;
        back.isIdle = true;
        back.IsOn = false;
        World.Now.DropWork(back);
        back.SetParent(stock.Pool.Node, keepWorldPlace: false);
        stock.Idle.Push(back);
    }

    public void Return(Component? c, float after = 0) => Return(c.OrNull()?.Node, after);

    /// <summary>Makes copies of a template in advance, so that a battle need not.</summary>
    public void Fill(Node template, int count)
    {
        var stock = StockOf(template);
        while (stock.Idle.Count < count) stock.Idle.Push(Make(template, stock));
    }

    Stock StockOf(Node template)
    {
        if (!stocks.TryGetValue(template, out var stock)) stocks[template] = stock = new(this);
        return stock;
    }

    Node Make(Node template, Stock stock)
    {
        var node = Copying.Double(template);
        node.IsOn = false;
        node.stock = stock;
        node.isIdle = true;
        node.SetParent(Node, keepWorldPlace: false);
        return node;
    }

    protected internal override void OnCreated() => World.Now.Pools.TryAdd(Node.Name, this);

    protected internal override void OnDestroyed()
    {
        if (World.Now.Pools.GetValueOrDefault(Node.Name) is { } known && ReferenceEquals(known, this)) World.Now.Pools.Remove(Node.Name);
    }

    protected internal override void OnFrame()
    {
        for (int i = leaving.Count - 1; i >= 0; i--)
        {
            var l = leaving[i];
            if (l.Due > GameTime.Now + 1e-7 && !l.Node.IsGone) continue;
            leaving.RemoveAt(i);
            if (l.Node.Life == l.Life) Return(l.Node);
        }
    }
}

public sealed partial class Node
{
    internal Pool.Stock? stock;
    internal bool isIdle;

    /// <summary>How often a pool has given this object out: who remembers the object sees by it that this is another one by now.</summary>
    public int Life { get; internal set; }
}

public sealed partial class World
{
    internal readonly Dictionary<string, Pool> Pools = [];

    /// <summary>
    /// Ends delayed calls, delayed destruction and tweens of an object that goes back to its pool: nothing that was begun in one life
    /// may reach into the next. Routines have ended when the object went off.
    /// </summary>
    internal void DropWork(Node tree)
    {
        Calls.CancelAll(tree);
        Tweens.StopAll(tree);
        if (tree.children != null)
            foreach (var child in tree.children) DropWork(child);
    }
}
