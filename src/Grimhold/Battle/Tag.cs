namespace Grimhold;

/// <summary>The names for what something is to those who touch it.</summary>
public static class Tag
{
    public const string Enemy = "Enemy", Castle = "Castle", Barrier = "Barrier", BombGas = "BombGas", ClownClone = "ClownClone",
        // Heroes whom enemies reach on foot: in no campaign battle.
        Heroes = "Heroes",
        // An aura that strengthens enemies.
        EnemyBuff = "EnemyBuff",
        // Where enemies with a single shot let it go.
        EnemySkill = "EnemySkill",
        // A boss's ball of fire, which can be shot down.
        BossSkillBullet = "BossSkillBullet",
        // Shots of hero skills, which fly on through enemies.
        Skill = "Skill",
        // The field's edge.
        Boder = "Boder";
}
