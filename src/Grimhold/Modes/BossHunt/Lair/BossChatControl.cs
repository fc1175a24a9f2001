/*
 * Repeats a taunt and an answer until Hush stops the routine and hides both bubbles.
 * ShowChatWithBoss hushes first, so that two loops do not talk over each other.
 */
namespace Grimhold;

/// <summary>Lets the boss taunt and the heroes answer, again and again.</summary>
public sealed class BossChatControl : Component
{
    public TauntBubble bossChatObj, heroChatObj;

    public void ShowChatWithBoss(BossHunterModel boss)
    {
        Hush();
        Run(ShowChat(boss));
    }

    public void Hush()
    {
        StopRoutines();
        bossChatObj.Hide();
        heroChatObj.Hide();
    }

    IEnumerator<Wait> ShowChat(BossHunterModel boss)
    {
        // A round takes 24 seconds: the boss's bubble stands from 5 to 18, the heroes' from 8 to
        // 19.
        while (true)
        {
            yield return Wait.Seconds(5);
            bossChatObj.Say(Taunts.OfBoss(boss));
            yield return Wait.Seconds(3);
            heroChatObj.Say(Taunts.OfHeroes(boss));
            yield return Wait.Seconds(10);
            bossChatObj.Hide();
            yield return Wait.Seconds(1);
            heroChatObj.Hide();
            yield return Wait.Seconds(5);
        }
    }
}
