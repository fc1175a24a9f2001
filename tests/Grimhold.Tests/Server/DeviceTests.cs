/*
 * Tests what the server keeps for a device without any login: gifts, lost purchases, the campaign
 * and the invitation. Gifts are left by calling Gifts directly with a public id and collected
 * through Client, which sends the device id. Everything returns the stored content as text, so a
 * test can show that nothing else was saved. The nested classes run each test on both databases.
 */
using Grimhold.Server;

namespace Grimhold.Tests.Server;

public abstract class DeviceTests(bool onPostgres) : ServerTest(onPostgres)
{
    public class OnSqlite() : DeviceTests(false);
    public class OnPostgres() : DeviceTests(true);

    [Fact]
    public async Task GiftsAreSummedAndHandedOutOnceToTheirDevice()
    {
        var ann = NewClient();
        await Gifts.Leave(Database, ann.PublicId, ["gem=5", "boss=2"]);
        // The second gift adds to the first, 5 + 1 = 6 gems, and its coins are more than 32 bits
        // can hold.
        await Gifts.Leave(Database, ann.PublicId, ["gem=1", "coin=5000000000"]);
        await Gifts.LeavePurchase(Database, ann.PublicId, "grimhold.pack500");
        await Gifts.LeavePurchase(Database, ann.PublicId, "500");
        // A device whose id is Ann's public id gets nothing, since the server looks under the hash
        // of what is sent. Asking first also shows that a refused request does not use up the
        // gifts.
        Assert.Equal((4, 1), ((await NewClient(ann.PublicId).Gifts()).Status(), (await NewClient().LostPurchase()).Status()));

        // Of eight requests at once exactly one gets the gifts; the others get status 4.
        var answers = await AtOnce(8, _ => ann.Gifts());
        Assert.Equal("""{"status":0,"boss":2,"coin":5000000000,"gem":6,"rp":0,"scrap":0}""",
            Assert.Single(answers, answer => answer.Status() != 4).GetRawText());
        // Each call takes one purchase, in the order they were left, so the order of these three
        // calls matters.
        Assert.Equal(("grimhold.pack500", "500", 1),
            ((await ann.LostPurchase()).Text("data"), (await ann.LostPurchase()).Text("data"), (await ann.LostPurchase()).Status()));
    }

    [Fact]
    public async Task AGiftWithAFaultLeavesNothing()
    {
        var ann = NewClient();
        // The first case has a good amount before the bad one: the 5 gems must not be stored
        // either. The empty text becomes an empty list, which is refused too.
        foreach (var amounts in new[] { "gem=5 gold=5", "gem=-1", "gem=0", "gem", "purchase=1", "" })
            await Assert.ThrowsAsync<FormatException>(() =>
                Gifts.Leave(Database, ann.PublicId, amounts.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
        await Assert.ThrowsAsync<FormatException>(() => Gifts.Leave(Database, ann.DeviceId, ["gem=5"]));
        Assert.Empty(Everything());
    }

    [Fact]
    public async Task TheLastCampaignStaysAndTheFirstInvitationAndNoDeviceId()
    {
        Client ann = NewClient(), bea = NewClient(), cid = NewClient();
        await ann.Register("old");
        await ann.Invited(bea.DeviceId, "first");
        // The second invitation is answered with 0 like the first, although it is not kept.
        Assert.Equal((0, 0), ((await ann.Invited(cid.PublicId, "second")).Status(), (await ann.Register("new")).Status()));
        // Bea was named by her device id, yet only her public id is stored.
        Assert.Equal($"{ann.PublicId} new {bea.PublicId} first", Everything());
    }
}
