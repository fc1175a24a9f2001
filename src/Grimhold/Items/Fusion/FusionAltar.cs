namespace Grimhold;

/// <summary>
/// An altar with a place in the middle and one on each side. Its show only pictures what has happened: the offerings circle
/// into what stands in the middle, and it comes out of a flash. A press shows the end at once.
/// </summary>
public sealed class FusionAltar : Component
{
    /// <summary>The second of the show in which its sounds burst.</summary>
    const float Gathers = 2;
    const float Rounds = 2.25f, Flat = 0.42f, Lifts = 0.2f;
    const int MostOfferings = 8;

    /// <summary>The nodes that hold the screen's own cells, which make way for the show.</summary>
    public Node target, left, right;
    public Image imgItem;
    public List<Image> listOffering;
    public Node gathering, success, failure, skip;

    Action? revealed;
    bool isSuccess;

    /// <param name="picture">Of what is raised.</param>
    /// <param name="offerings">Of what was used up.</param>
    /// <param name="revealed">Fills the middle with what has become of it. Not called if the screen is closed first.</param>
    /// <param name="isSuccess">False for a fusion that was left to chance and failed.</param>
    public void Play(Sprite? picture, IEnumerable<Sprite?> offerings, Action revealed, bool isSuccess = true)
    {
        Rest();
        this.revealed = revealed;
        this.isSuccess = isSuccess;
        imgItem.Sprite = picture;
        target.IsOn = left.IsOn = right.IsOn = false;
        gathering.IsOn = skip.IsOn = true;
        var shown = offerings.Take(MostOfferings).ToList();
        for (int i = 0; i < listOffering.Count; i++)
        {
            listOffering[i].Node.IsOn = i < shown.Count;
            listOffering[i].Sprite = shown.ElementAtOrDefault(i);
        }
        Circle(shown.Count, 0);
        gathering.Count(0, 1, Gathers, part => Circle(shown.Count, part)).Ease(Ease.Linear).Real().Then(ShowRest);
        SoundManager.GetInstance().PlaySound(SoundManager.EvolutionSound, 1);
    }

    /// <summary>Lets the offerings rise from the two bowls, spread round the middle, and close in ever faster.</summary>
    void Circle(int count, float part)
    {
        float risen = MathF.Min(part / Lifts, 1), radius = (right.X - target.X) * (1 - MathF.Pow(part, 4));
        risen *= 2 - risen;
        for (int i = 0; i < count; i++)
        {
            float angle = MathF.PI + MathF.Tau * ((float)i / count + Rounds * part * part * part);
            var bowl = (i % 2 == 0 ? left : right).Position - target.Position;
            var offering = listOffering[i].Node;
            offering.Position = Vector2.Lerp(bowl, new Vector2(MathF.Cos(angle), MathF.Sin(angle) * Flat) * radius, risen);
            offering.Scale = new((1 - 0.2f * MathF.Sin(angle)) * (1 - 0.7f * part * part));
        }
    }

    public void ShowRest()
    {
        if (revealed is not { } reveal) return;
        Rest();
        left.IsOn = right.IsOn = false;
        (isSuccess ? success : failure).IsOn = true;
        target.Get<Animator>()!.Play(isSuccess ? "FusionRises" : "FusionFails");
        SoundManager.GetInstance().PlaySound(isSuccess ? "fusion_success" : "fusion_fail", 1);
        reveal();
    }

    /// <summary>Makes the altar ready for the next fusion: the three places are back.</summary>
    public void Rest()
    {
        revealed = null;
        gathering.StopTweens();
        gathering.IsOn = success.IsOn = failure.IsOn = skip.IsOn = false;
        target.IsOn = left.IsOn = right.IsOn = true;
        target.Get<Animator>()!.Play("FusionRests");
    }

    protected override void OnEnabled() => Rest();
}
