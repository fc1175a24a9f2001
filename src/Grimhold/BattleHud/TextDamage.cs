namespace Grimhold;

/// <summary>
/// A number that pops up where a hit lands, rises and fades. Hundreds come in a minute: they are pooled and make no garbage.
/// </summary>
public sealed class TextDamage : Component
{
    const float Pop = 1.5f, PopTime = 0.2f, Rise = 1, RiseTime = 0.3f, FadeTime = 0.3f;
    /// <summary>The seconds until a number has faded.</summary>
    public const float Lasts = PopTime + RiseTime + FadeTime;

    public Label _txtNumber;
    public float fontSize = 38, critFontSize = 54;
    public Color _colorNormal = Color.White;

    readonly Action rise, fade, end;
    bool isReward;

    public TextDamage()
    {
        rise = RiseUp;
        fade = Fade;
        end = End;
    }

    /// <summary>How far a number has risen so many seconds after it has popped up.</summary>
    public static float RisenAfter(double seconds) => Rise * (float)Math.Clamp((seconds - PopTime) / RiseTime, 0, 1);

    public void Show(double damage, bool isCrit)
    {
        Arm(isCrit);
        var number = new ShortNumber(Math.Floor(damage));
        if (isCrit) _txtNumber.Write($"{number}!");
        else _txtNumber.Write($"{number}");
    }

    /// <summary>Shows health that an enemy has got back, as large as a critical hit.</summary>
    public void ShowMended(double health)
    {
        Arm(isCrit: true);
        _txtNumber.Look = TextLook.Outlined;
        _txtNumber.Tint = Palette.Read("leaf3");
        _txtNumber.Write($"+{new ShortNumber(Math.Floor(health))}");
    }

    /// <summary>Shows a gain on a label that belongs to its place and is hidden afterwards.</summary>
    public void ShowText2(string content)
    {
        isReward = Node.IsOn = true;
        _txtNumber.Text = content;
        _txtNumber.Tint = new(_txtNumber.Tint, 1f);
        Begin();
    }

    void Arm(bool isCrit)
    {
        isReward = false;
        _txtNumber.FontSize = isCrit ? critFontSize : fontSize;
        _txtNumber.Look = isCrit ? TextLook.Gold : TextLook.Outlined;
        _txtNumber.Tint = isCrit ? Color.White : _colorNormal;
        Begin();
    }

    void Begin() => Node.ScaleTo(Pop, PopTime).Ease(Ease.OutQuart).Then(rise);

    void RiseUp()
    {
        Node.MoveToY(Node.Y + Rise, RiseTime);
        Node.ScaleTo(1, RiseTime).Ease(Ease.InCubic).Then(fade);
    }

    void Fade() => _txtNumber.FadeTo(0, FadeTime).Then(end);

    void End()
    {
        if (isReward)
        {
            Node.IsOn = false;
            return;
        }
        if (Battle is { } battle) battle.numbTextDmg--;
        Pool.Find("IngameItems")?.Return(Node);
    }
}
