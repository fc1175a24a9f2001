/*
 * Holds one dot's image, whose fill QuestProgressionGroup sets per step.
 */
namespace Grimhold;

public sealed class QuestProgressionDot : Component
{
    public Image _imgFill;
}
