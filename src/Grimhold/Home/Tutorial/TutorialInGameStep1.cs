namespace Grimhold;

/// <summary>The lesson that says what the opening battle is about, before it begins.</summary>
public sealed class TutorialInGameStep1 : Lesson
{
    static readonly string[] listChattext = ["tutorial_1", "tutorial_2", "tutorial_3"];

    /// <summary>The lines that show the way of the enemies, and where the heroes wait for them.</summary>
    public Node enemyLine, heroLine;

    int step;

    protected override Tip? Next() => step switch
    {
        0 => Read(listChattext[0], heroLine),
        1 => Read(listChattext[1], enemyLine) with { Hint = "enemy_way" },
        2 => Press(listChattext[2], enemyLine),
        _ => null
    };

    protected override void OnRead() => step++;
    protected override void OnPressed() => step++;
}
