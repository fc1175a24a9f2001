/*
 * Builds the forms that are posted to the game server. The methods for the account, boards and
 * duels fill a Form and pass it to Sign, which adds a digest over chosen values; BuildHttpForm
 * later turns the form into the fields to post. GameServer.Ask calls the builder again when it
 * repeats a request after a new login, so the repeat takes its user id, time and digest anew.
 */
using System.Globalization;
using static Grimhold.Request.Key;

namespace Grimhold;

/// <summary>
/// The signed forms of the game server. A user id is the one that GameServer.Ask hands over: it carries the session. The field
/// "sessionKey" does not, it is the time of the request.
/// </summary>
public static partial class Request
{
    const string ThisDevice = "1", NoCheat = "0";

    public static string GenMacSignature(string macData) => OstrelHelper.GenMacSignature(macData);

    /// <summary>The time of a request as its reference; the day stands before the month.</summary>
    public static string GenReference() => Clock.Now.ToString("yyyyddMMHHmmss", CultureInfo.InvariantCulture);

    /// <summary>
    /// Keeps the form's order, so "mac" comes last: Sign adds it after the other fields.
    /// </summary>
    public static FormField[] BuildHttpForm(Form keyValues) => [.. keyValues.Select(field => new FormField(field.Key, field.Value))];

    /// <summary>Adds "mac": the digest of the signing key and of these fields' values, in this order.</summary>
    public static Form Sign(Form form, params string[] fields)
    {
        // The values are joined without names or separators, so the order of the arguments decides
        // the digest. Type 2 and time 05032025101500 give the key followed by 205032025101500. A
        // name that the form lacks throws.
        form[MAC] = GenMacSignature(ServiceSettings.GetInstance().SigningKey + string.Concat(fields.Select(field => form[field])));
        return form;
    }

    /// <summary>
    /// The digest is taken over this text, so it must not vary with the device's culture.
    /// </summary>
    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    // ---------------------------------------------------------------- the account

    public static Form Login(string fbToken, string deviceName, int deviceType) => Sign(new()
    {
        [FB_TOKEN] = fbToken,
        [USER_GROUP] = Text(GamePlayerRefUtil.getUserGroup()),
        [DEVICE_NAME] = deviceName,
        [DEVICE_TYPE] = Text(deviceType),
        [DEVICE_TOKEN] = Device.Id,
        [VERSION] = GameVersion.Number
    }, FB_TOKEN);

    public static Form ChallengeServer(int deviceType) => Sign(new()
    {
        [DEVICE_NAME] = Device.Name,
        [DEVICE_TYPE] = Text(deviceType),
        [DEVICE_TOKEN] = Device.Id,
        [VERSION] = GameVersion.Number,
        [USER_GROUP] = Text(GamePlayerRefUtil.getUserGroup())
    }, DEVICE_TOKEN);

    /// <summary>
    /// Sign reads the time back from the form, so the digest and the sent field agree even if the
    /// second changes meanwhile.
    /// </summary>
    public static Form GetConfig(string uid, string keyName) =>
        Sign(new() { [USER_ID] = uid, [KEY_NAME] = keyName, [SESSION_KEY] = GenReference() }, KEY_NAME, SESSION_KEY);

    /// <summary>
    /// The user id is digested after the data, though it stands first in the form. Only the order
    /// of the arguments to Sign matters here.
    /// </summary>
    public static Form SetConfig(string uid, string keyName, string keyData) => Sign(new()
    {
        [USER_ID] = uid,
        [KEY_NAME] = keyName,
        [KEY_DATA] = keyData,
        [SESSION_KEY] = GenReference()
    }, KEY_NAME, KEY_DATA, USER_ID, SESSION_KEY);

    // ---------------------------------------------------------------- boards

    public static Form GetTopUser(string uid, int type) => Sign(new()
    {
        [USER_ID] = uid.Length > 0 ? uid : "-1",
        [DEVICE_TYPE] = ThisDevice,
        [KEY_TYPE] = Text(type),
        [SESSION_KEY] = GenReference()
    }, KEY_TYPE, SESSION_KEY);

    /// <summary>
    /// Type 2 with 1500 points is digested as 21500, then the user id and the time.
    /// </summary>
    public static Form SendTopUser(string uid, int type, long point) => Sign(new()
    {
        [USER_ID] = uid,
        [SESSION_KEY] = GenReference(),
        [KEY_TYPE] = Text(type),
        [KEY_POINT] = Text(point)
    }, KEY_TYPE, KEY_POINT, USER_ID, SESSION_KEY);

    // ---------------------------------------------------------------- duels

    public static Form PvPMatchingRequest(string userId, string team, string teamDps, string teamHP) => Sign(new()
    {
        [DEVICE_TYPE] = ThisDevice,
        [USER_ID] = userId,
        [VERSION] = GameVersion.Number,
        [KEY_DATE] = GenReference(),
        [TEAM] = team,
        [TEAM_DPS] = teamDps,
        [TEAM_HP] = teamHP,
        [KEY_CHEAT] = NoCheat
    }, USER_ID, VERSION, KEY_DATE);

    public static Form PvpGetSeason(string userId) => Sign(new()
    {
        [DEVICE_TYPE] = ThisDevice,
        [USER_ID] = userId,
        [VERSION] = GameVersion.Number,
        [KEY_DATE] = GenReference(),
        [KEY_CHEAT] = NoCheat
    }, USER_ID, VERSION, KEY_DATE);

    /// <summary>
    /// Unlike the other duel forms, this one digests the time last and leaves the version out.
    /// </summary>
    public static Form PvpUpdateMatchResult(string sendUser, string matchId, string winUser) => Sign(new()
    {
        [DEVICE_TYPE] = ThisDevice,
        [VERSION] = GameVersion.Number,
        [KEY_DATE] = GenReference(),
        [USER_ID] = sendUser,
        [MATCH_ID] = matchId,
        [WIN] = winUser
    }, USER_ID, MATCH_ID, WIN, KEY_DATE);
}
