/*
 * Appends events and user properties to one file, which stays closed between calls. Both public
 * methods go through Append, which opens the file, writes one object with the time, the name under
 * "event" or "property", and the parameters, then ends the line. Failures to open or write reach
 * the caller.
 */
using System.Globalization;
using System.Text.Json;

namespace Grimhold;

/// <summary>Adds each event to a file, as a line of JSON.</summary>
public sealed class AnalyticsFile(string path) : IAnalytics
{
    public void LogEvent(string name, ReadOnlySpan<EventParameter> parameters) => Append("event", name, parameters);

    public void SetUserProperty(string name, string value) => Append("property", name, [new("value", value)]);

    void Append(string kind, string name, ReadOnlySpan<EventParameter> parameters)
    {
        using var file = new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite);
        // The writer must be disposed before the line feed is written: it holds its text back
        // until then.
        using (var json = new Utf8JsonWriter(file))
        {
            json.WriteStartObject();
            json.WriteString("time", Clock.Now.ToString("s", CultureInfo.InvariantCulture));
            json.WriteString(kind, name);
            json.WriteStartObject("parameters");
            foreach (var parameter in parameters) Write(json, parameter);
            json.WriteEndObject();
            json.WriteEndObject();
        }
        file.WriteByte((byte)'\n');
    }

    static void Write(Utf8JsonWriter json, EventParameter parameter)
    {
        json.WritePropertyName(parameter.Name);
        // NaN and infinities have no JSON number. They fall through to the last branch, where Text
        // is null, and become null.
        if (parameter.Integer is { } whole) json.WriteNumberValue(whole);
        else if (parameter.Floating is { } fraction && double.IsFinite(fraction))
        {
            var digits = fraction.ToString(CultureInfo.InvariantCulture);
            json.WriteRawValue(digits.AsSpan().ContainsAny('.', 'E') ? digits : digits + ".0"); // the point tells 30.0 from 30
        }
        else json.WriteStringValue(parameter.Text);
    }
}
