namespace Grimhold;

/// <summary>What an item is worth with the player's research.</summary>
public static class ItemResearch
{
    extension(ItemModel item)
    {
        /// <summary>The percent that the item adds at a level to a hero's damage.</summary>
        public float GetItemDamage(int levelItem, CharacterModel? heroEquip = null) =>
            ReSearchSkillManager.GetInstance().GetItemReSearchDamage(item, item.GetOwnDamage(levelItem, heroEquip));

        /// <summary>The item's combat power, by which lists are ordered.</summary>
        public long GetItemCP() => (long)(item.GetItemDamage(item.level)
            * (item.GetItemAtkRate(item.level) + item.GetItemAtkRatePecentBulf(item.level) / 100));

        public long itemCP => item.GetItemCP();
    }
}
