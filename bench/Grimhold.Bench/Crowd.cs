/*
 * Sets up a battle whose load stays even, so that its frames can be compared. Begin builds the
 * scene; OnStarted then copies the walkers, fires one shot for each and lays out the labels. A
 * shot reports to Hit when it touches something or flies off the top, and Hit returns it to the
 * pool and fires another, so as many shots stay in flight as there are walkers.
 */
namespace Grimhold.Bench;

/// <summary>
/// The fullest battle there is: a street of walking figures under fire, hits with their numbers, and a screen's worth of
/// labels. Nobody dies; who reaches the wall begins anew at the end of the street.
/// </summary>
sealed class Crowd : Component
{
    const int Numbers = 50, Labels = 100;
    const int EnemyLayer = 8, ShotLayer = 9;

    static readonly string[] looks =
        ["characters/sleepwalker", "characters/scarecrow", "characters/beadle", "characters/bonelet", "characters/candle_child"];

    public int Count;

    readonly Node walker = new("Walker"), shot = new("Shot"), number = new("Number");
    readonly Queue<Node> shown = new();
    Pool pool = null!;

    public static void Begin(int count)
    {
        Layers.Exclude(EnemyLayer, EnemyLayer);
        Layers.Exclude(ShotLayer, ShotLayer);
        // The same seed gives the same places, speeds and directions on each run.
        Rand.Seed(1);
        var camera = new Node("Camera");
        camera.Add<Camera>();
        Scene.Add(camera);
        var crowd = new Node("Crowd");
        // Count is set before the node joins the scene, because OnStarted reads it.
        crowd.Add<Crowd>().Count = count;
        Scene.Add(crowd);
    }

    protected override void OnCreated() => pool = Node.Add<Pool>();

    protected override void OnStarted()
    {
        walker.Layer = EnemyLayer;
        walker.Scale = new(0.6f);
        walker.Add<Figure>().FirstClip = "move";
        walker.Add<Body>();
        walker.Add<CapsuleCollider>().Size = new(0.8f, 1.6f);
        walker.Add<Walker>();

        shot.Layer = ShotLayer;
        shot.Scale = new(0.3f);
        shot.Add<SpriteRenderer>().Sprite = Sprites.Get("objects/snowball");
        shot.Add<Body>().Swept = true;
        shot.Add<CircleCollider>().Radius = 0.2f;
        shot.Add<Shot>();

        number.Add<Label>().FontSize = 40;

        for (int i = 0; i < Count; i++)
        {
            // The template itself is changed before each copy, so the looks take turns: the walker
            // with i = 7 gets looks[2], the beadle.
            walker.Get<Figure>()!.Look = looks[i % looks.Length];
            var place = new Vector2(Rand.Range(-5f, 5f), Rand.Range(-3f, 5f));
            walker.CopyAt(place, Node).Get<Walker>()!.Speed = Rand.Range(0.3f, 0.8f);
            Fire();
        }
        var canvas = Canvas.Make("Canvas");
        for (int i = 0; i < Labels; i++)
        {
            var label = new Node("label");
            label.Add<Box>().Size = new(100, 40);
            label.Add<Label>().Text = $"Label {i}";
            // Ten labels to a row: i = 37 is column 7 of row 3, at (250, -720).
            label.Position = new(i % 10 * 100 - 450, i / 10 * 60 - 900);
            label.SetParent(canvas, keepWorldPlace: false);
        }
        Scene.Add(canvas);
    }

    public void Fire()
    {
        var s = pool.Take(shot, new(Rand.Range(-4f, 4f), -6), Node);
        // Not normalised, so a shot always climbs at 10 a second, however far it leans. From -6 it
        // passes 9 after about 1.5 seconds if it hits nothing.
        var way = new Vector2(Rand.Range(-0.4f, 0.4f), 1);
        s.Get<Body>()!.Velocity = way * 10;
        s.Get<Shot>()!.Crowd = this;
    }

    public void Hit(Node shot, Node? enemy)
    {
        pool.Return(shot);
        Fire();
        // Null means that the shot left at the top: it is replaced, but nothing flashes or sounds.
        if (enemy is null) return;
        enemy.Get<Figure>()!.Overlay = Color.White;
        Sounds.Play("zombie_groan", 0.5f, enemy);
        // At most 50 numbers are out at once: the oldest goes back to the pool before the next is
        // taken.
        if (shown.Count == Numbers) pool.Return(shown.Dequeue());
        var n = pool.Take(number, enemy.Position, Node);
        var label = n.Get<Label>()!;
        label.Write($"{Rand.Range(10, 4000)}");
        // A number from the pool may have faded out in its last use, so its tint is made opaque
        // again.
        label.Tint = Color.White;
        n.MoveTo(n.Position + new Vector2(0, 1), 0.8f);
        label.FadeTo(0, 0.8f);
        shown.Enqueue(n);
    }
}

sealed class Walker : Component
{
    public float Speed { get; set; }
    Figure figure = null!;

    protected override void OnStarted()
    {
        figure = Get<Figure>()!;
        Get<Body>()!.Velocity = new(0, -Speed);
    }

    protected override void OnFrame()
    {
        // The white flash loses 20 of its alpha a frame, so from 255 it is gone after 13 frames.
        // Max keeps the last step from falling below 0.
        if (figure.Overlay.A > 0) figure.Overlay = new(255, 255, 255, Math.Max(0, figure.Overlay.A - 20));
        // Only the place changes; the velocity set at the start carries on.
        if (Node.Y < -3.4f) Node.Position = new(Node.X, 5);
    }
}

sealed class Shot : Component
{
    public Crowd? Crowd;

    protected override void OnContact(Collider other) => Crowd!.Hit(Node, other.Node);

    protected override void OnFixedStep()
    {
        if (Node.Y > 9) Crowd!.Hit(Node, null);
    }
}
