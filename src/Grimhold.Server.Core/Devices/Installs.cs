namespace Grimhold.Server;

/// <summary>Notes what brought the game onto a device: a campaign, or another player's invitation.</summary>
static class Installs
{
    public static async Task<object> Register(Visit visit)
    {
        string id = PublicId.Of(visit.Form.DeviceId("deviceToken"));
        await AdmitDevice(visit, id);
        await visit.Sql.Run("""
            insert into device (id, campaign) values (@id, @campaign)
            on conflict (id) do update set campaign = excluded.campaign
            """, new { id, campaign = visit.Form["data"] });
        return Servlet.Done;
    }

    public static async Task<object> NoteInvite(Visit visit)
    {
        // Our links carry the public id; whoever sends a device id in its place must not get it stored.
        string inviter = visit.Form.DeviceId("af_referrer_uid"), id = PublicId.Of(visit.Form.DeviceId("quorl_receive_uid"));
        await AdmitDevice(visit, id);
        await visit.Sql.Run("""
            insert into device (id, referrer, action) values (@id, @referrer, @action)
            on conflict (id) do update set referrer = excluded.referrer, action = excluded.action where device.referrer is null
            """, new
        {
            id,
            referrer = PublicId.IsOne(inviter) ? inviter : PublicId.Of(inviter),
            action = visit.Form["quorl_action"],
        });
        return Servlet.Done;
    }

    static async Task AdmitDevice(Visit visit, string id)
    {
        if (await visit.Sql.One<int?>("select 1 from device where id = @id", new { id }) is null) visit.AdmitStranger();
    }
}
