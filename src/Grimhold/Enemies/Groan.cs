namespace Grimhold;

/// <summary>Lets some of those be heard who come into view, but never all at once.</summary>
public sealed class Groan : Component
{
    const float Chance = 0.4f, Pause = 1.5f; // seconds between two of them

    sealed class Last : Store<Last>
    {
        public double heardAt = double.NegativeInfinity;
    }

    [Names("sound")] public string sound = "";

    protected override void OnCreated() => Get<Enemy>()!.CameIntoView += Sound;

    void Sound()
    {
        var last = Last.instance;
        if (GameTime.Now > last.heardAt && GameTime.Now < last.heardAt + Pause || !Rand.Heard(Chance)) return;
        last.heardAt = GameTime.Now;
        SoundManager.GetInstance().PlaySoundAtPoint(sound, Node, 0.5f);
    }
}
