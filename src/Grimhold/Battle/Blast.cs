namespace Grimhold;

/// <summary>
/// Shows the pictures of a large blast, all on or below its node. They lie behind the figures, and only three are seen at a time: else
/// nobody could be made out among them. Further ones strike and sound as ever.
/// </summary>
public sealed class Blast : Component
{
    const int Most = 3;
    const float Lasts = 0.35f;

    sealed class Seen : Store<Seen>
    {
        public readonly double[] until = new double[Most];
    }

    [NotCopied] readonly List<Renderer> pictures = [];

    protected override void OnCreated() => Node.GetAllBelow(pictures, inactive: true);

    protected override void OnEnabled()
    {
        var until = Seen.instance.until;
        int free = 0;
        while (free < Most && until[free] > GameTime.Now) free++;
        if (free < Most) until[free] = GameTime.Now + Lasts;
        foreach (var picture in pictures) picture.IsOn = free < Most;
    }
}
