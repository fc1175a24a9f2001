namespace Grimhold;

/// <summary>Moves the picture of a perk or cannon that has a new level.</summary>
public static class LevelUpShow
{
    public static void Play(Node picture)
    {
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        picture.StopTweens();
        picture.Scale = Vector2.One;
        picture.PunchScale(0.25f, 0.35f).Real();
    }
}
