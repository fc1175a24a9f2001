namespace Grimhold;

/// <summary>The filled part of the stage's bar, with the pointer at its end.</summary>
public sealed class ProgressBarFill : Component
{
    public Image _imgFill;
    public WaveProgressPointer _pointer;
    /// <summary>How many tenths of the way the pointer goes, downwards.</summary>
    public float _pointerFactor = -51;

    public void SetFillAmount(float amount, LevelType levelType, bool forceUpdate)
    {
        _imgFill.Fill = amount;
        _pointer.SetPosition(_imgFill.Fill * _pointerFactor * 10, levelType, forceUpdate);
    }

    public void ShowIcon(LevelType type) => _pointer.ShowIcon(type);
}
