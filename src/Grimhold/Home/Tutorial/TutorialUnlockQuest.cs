namespace Grimhold;

/// <summary>The lesson that shows the way to the quests, through the menu that holds them.</summary>
public sealed class TutorialUnlockQuest : Lesson
{
    sealed class Due() : DueLesson("TutorialUnlockQuest")
    {
        public override int Order => 100;
        public override bool IsOfScreen => true;

        /// <summary>Tells whether the lesson should begin: not before the first lessons have left the player alone.</summary>
        public override bool IsDue =>
            !IsLearnt && !FeatureLockData.Of("QuestPanel").IsLocked && Player is { Tutorial: >= (int)TutorialStep.Team, readyTutorial: 0 }
            && IsAtGate;

        /// <summary>Skips the lesson for one who has claimed a quest: he knows the way.</summary>
        public override void CatchUp()
        {
            if (!IsLearnt && QuestState.All(QuestSequenceType.Complete).Any(quest => quest.Place > 0 || quest.IsDone)) IsLearnt = true;
        }
    }

    static bool IsAtGate => HomeController.instance?.curHomeTab == HomeTab.Fight;

    protected override Tip? Next() => IsAtGate ? Press("tutorial_18", ShortcutTo("PopupQuests") ?? ShortcutTo("PopupMore")) : PutOff();

    static Node? ShortcutTo(string popup) =>
        Scene.All<WaitingBadge>().FirstOrDefault(door => door.opens == popup && door.Node.IsActive)?.Node;

    protected override void OnFrame()
    {
        if (PopupManager.Instance.Top?.Get<QuestPanel>() is null) base.OnFrame();
        else End();
    }
}
