/*
 * Kills a second game at random moments and checks that the save it leaves agrees with itself. Buy
 * and BuyPacks run endlessly in that process and print a count after each purchase, while the
 * tests read the lines, kill it and open the same folder. The rounds build on one save, so
 * World.Restart has to let go of it before the next process starts.
 */
using System.Buffers.Binary;
using System.Globalization;

namespace Grimhold.Tests;

public class KilledGameTest : SaveTest
{
    /// <summary>
    /// Enough for 142857 purchases, so the money doesn't run out before the kill.
    /// </summary>
    const int Purse = 1_000_000, Price = 7;

    /// <summary>Buys an item in every frame, by each way that a change can take into the save, and says how many were shown.</summary>
    internal static void Buy()
    {
        World.Restart();
        Start();
        var definition = Game.GetItemWithId(1)!;
        // True just for a save that no earlier round has played; later rounds go on with the money
        // that is left.
        if (Profile._playerdata.Tutorial == 0)
        {
            Profile._playerdata.Tutorial = 1;
            Profile._playerdata.money = Purse;
        }
        while (true)
        {
            World.Now.Frame(1 / 60.0);
            Profile._playerdata.DecreaseMoney(Price, CurrencySpendSource.BuyItems);
            BossPointDBAssetData.AddBossPoint(1);
            Save._gameStatsDBModel!.enemyKill++;
            Save.SaveGameStats();
            Save.SaveCurrentUpgradeQuest(2, 1);
            Profile.AddNewItems(definition);
            Profile.SavePlayerData();
            // The count is said through EndFrame and not directly, since the test takes a printed
            // item as one that must survive the kill.
            World.Now.EndFrame(() => Console.WriteLine(Profile.listAllItemsDB.Count));
        }
    }

    [Fact]
    public void AKilledGameLosesNothingThatWasShownAndHasNoRewardWithoutItsCost()
    {
        var random = new Random(5);
        int shown = 0;
        for (int round = 0; round < 5; round++)
        {
            using (var game = new OtherGame(Buy, home))
            {
                // The process may die before it has bought anything, so shown stays 0 unless lines
                // are left to read.
                if (round == 0) Thread.Sleep(random.Next(200)); // in the middle of the first start
                else
                {
                    var until = DateTime.Now.AddMilliseconds(random.Next(60));
                    do shown = Number(game.Read());
                    while (DateTime.Now < until);
                }
                game.Kill();
                // Lines that still waited in the pipe were shown as well and raise the lower
                // bound.
                foreach (var line in game.Rest()) shown = Number(line);
            }
            StartAgain();
            int bought = Profile.listAllItemsDB.Count;
            // The kill can fall between writing the frame and printing its line, which leaves one
            // item more than was shown.
            Assert.InRange(bought, shown, shown + 1);
            // After 30 purchases 1000000 - 210 = 999790 must be left. Without any, the purse was
            // not saved either and the 100 of a new player stand.
            Assert.Equal(bought == 0 ? 100 : Purse - bought * Price, Profile._playerdata.money);
            Assert.Equal(bought, BossPointDBAssetData.GetBossPoint());
            Assert.Equal(bought, Save._gameStatsDBModel!.enemyKill);
            Assert.Equal(bought, Save.GetCurrentUpgradeQuest(QuestSequenceType.Complete, QuestModel.UpgradeQuestTarget.Items));
            World.Restart();
        }
        Assert.True(shown > 0);
    }

    const int Pack = 302, Gems = 400;

    /// <summary>Buys the same pack of the store again and again, until the process is killed.</summary>
    internal static void BuyPacks()
    {
        World.Restart();
        Start();
        if (Player.Tutorial == 0)
        {
            ProgressCommand.Make("1 5");
            Player.diamond = 0;
        }
        while (true)
        {
            IAPMoneyController.Instance().Buy(Pack);
            Scene.Single<PopupPurchase>()!.BuyAction();
            PopupManager.Instance.CloseAll();
            Frame();
            Console.WriteLine(IAPStoreManager.GetInstance().listIapStoreDBModel.Count);
        }
    }

    /// <summary>The mark that the file has without its log.</summary>
    int MarkOnDisk => BinaryPrimitives.ReadInt32BigEndian(File.ReadAllBytes(SavePath).AsSpan(60));

    [Fact]
    public void AKilledGameNeitherLosesNorDoublesAPurchase()
    {
        var random = new Random(5);
        for (int round = 0; round < 5; round++)
        {
            using (var game = new OtherGame(BuyPacks, home))
            {
                // Waits for the first purchase, so each round adds at least one.
                game.Read();
                Thread.Sleep(random.Next(60));
                game.Kill();
            }
            StartAgain();
            Assert.True(SaveLog.IsSame(MarkOnDisk, SaveLog.MarkOf(Db.File)), "a stick that is pulled out now would not be known again");
            // Gives the game time to finish orders that the kill interrupted, before they are
            // expected to be confirmed.
            Play(0.1);
            var orders = OrderBook.Read().orders;
            Assert.All(orders, order => Assert.Equal(OrderBook.State.Confirmed, order.state));
            Assert.Equal(orders.Select(order => order.orderId),
                IAPStoreManager.GetInstance().listIapStoreDBModel.Select(row => row.transactionID));
            // Three orders must have brought 1200: a lost reward gives less, a doubled one more.
            Assert.Equal(Gems * orders.Count, Player.diamond);
            World.Restart();
        }
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
