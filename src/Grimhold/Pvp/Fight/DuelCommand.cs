/*
 * Checks the word at once, then hands back a condition that stays false until a duel is in play
 * and one side has been felled.
 */
namespace Grimhold;

sealed class DuelCommand() : ScriptCommand("duel", "win | lose  wait until the fight is on, and let the other side or the own one fall")
{
    public override Func<bool> Run(string text)
    {
        bool wins = text switch { "win" => true, "lose" => false, _ => throw new FormatException("a duel is there to win or lose") };
        return () =>
        {
            if (PvpGamePlayControl.instance is not { gameStatus: GameStatus.Play } duel) return false;
            // Armour shrinks each blow, so one may not kill: armour 10 leaves about 79 of 100
            // percent.
            foreach (var fighter in (wins ? duel.dictOpponentTeam : duel.dictHeroTeam).Values)
                while (fighter.curBlood > 0) fighter.AttachByBloodPercent(100);
            return true;
        };
    }
}
