namespace Grimhold;

/// <summary>The pointer that marks how far the stage has come, and who leads the wave.</summary>
public sealed class WaveProgressPointer : Component
{
    const float Pop = 5, PopTime = 0.5f, Settle = 0.4f;

    public Box _trans;
    /// <summary>The pictures of who leads a wave: nobody in particular, a captain, a boss.</summary>
    public List<Image> _imgIcons;

    /// <summary>Moves the pointer. A boss stays until the type is set by force.</summary>
    public void SetPosition(float yPos, LevelType levelType, bool forceUpdate)
    {
        _trans.Anchored = new(0, yPos);
        if (levelType != LevelType.Normal || forceUpdate) ShowIcon(levelType);
    }

    public void ShowIcon(LevelType type)
    {
        if (type > LevelType.bigBoss) return;
        for (int i = 0; i < _imgIcons.Count; i++) _imgIcons[i].IsOn = i == (int)type;
        if (type == LevelType.Normal) return;
        var icon = _imgIcons[(int)type].Node;
        icon.ScaleTo(Pop, PopTime).Then(() => icon.ScaleTo(1, Settle).Ease(Ease.InCirc));
    }
}
