/*
 * Keeps a row of boss hunt results under its own id; bossID is no key, so several rows can name
 * one boss.
 */
using SQLite;

namespace Grimhold;

public sealed class BossHunterDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int bossID { get; set; }
    public int star { get; set; }
    public int win { get; set; }
    public int lose { get; set; }
    public int numbPlay { get; set; }
    public int unlock { get; set; }
}
