/*
 * Lets SkillManager begin its day at each run, whatever isFirst says.
 */
namespace Grimhold;

sealed class ItemAdsReset : DayReset
{
    public override void Run(bool isFirst) => SkillManager.BeginDay();
}
