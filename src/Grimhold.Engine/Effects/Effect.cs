namespace Grimhold.Engine;

/// <summary>A component that begins when its object is switched on and is over some time later.</summary>
public interface IEffectPart
{
    bool IsOver { get; }

    /// <summary>Whether it would go on for ever. An effect that has its seconds doesn't wait for that.</summary>
    bool IsEndless => false;
}

/// <summary>What becomes of an effect's object at its end. Returned: it goes to its pool; what came from none is destroyed.</summary>
public enum EffectEnd { Nothing, Off, Destroyed, Returned }

/// <summary>Stands on top of an effect and clears it away when all its parts are over.</summary>
public sealed class Effect : Component
{
    readonly List<IEffectPart> parts = [];
    double began;

    public EffectEnd AtEnd { get; set; } = EffectEnd.Returned;

    /// <summary>The least number of seconds that the effect lasts; for stills that fade or grow.</summary>
    public float Seconds { get; set; }

    /// <summary>Whether the effect runs on in a pause.</summary>
    public bool RealTime { get; set; }

    double Time => RealTime ? GameTime.Real : GameTime.Now;

    protected internal override void OnEnabled()
    {
        began = Time;
        parts.Clear();
        Node.GetAllBelow(parts);
    }

    protected internal override void OnLateFrame()
    {
        if (Time - began < Seconds) return;
        foreach (var part in parts)
            if (part is Component { IsActiveAndOn: true } && !part.IsOver && !(Seconds > 0 && part.IsEndless)) return;
        switch (AtEnd)
        {
            case EffectEnd.Off: Node.IsOn = false; break;
            case EffectEnd.Destroyed: Node.Destroy(); break;
            case EffectEnd.Returned when Node.stock is { } stock: stock.Pool.Return(Node); break;
            case EffectEnd.Returned: Node.Destroy(); break;
        }
    }
}
