/*
 * Writes the texts into the label of its own node, round after round, in real time.
 */
namespace Grimhold;

/// <summary>Shows some texts in turn, as long as something takes.</summary>
public sealed class LoadingText : Component
{
    public string[] _arrayString = [];
    public float _startDelay = 0.5f, _changeTextDelay = 0.5f;

    protected override void OnEnabled() => Run(Show());

    IEnumerator<Wait> Show()
    {
        var label = Get<Label>()!;
        while (true)
        {
            // Comes before each round, so the last text stays for both delays: 0.5 + 0.5 = 1
            // second by default.
            yield return Wait.RealSeconds(_startDelay);
            foreach (var text in _arrayString)
            {
                label.Text = text;
                yield return Wait.RealSeconds(_changeTextDelay);
            }
        }
    }
}
