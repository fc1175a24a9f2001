using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Grimhold.Engine;

/// Records to text and back. Keys are the exact names of public fields and properties; what the text leaves out keeps the
/// value that the record's constructor gives; unknown keys are skipped. Malformed text is a JsonException for the caller.
public static class Json
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // readable texts; nothing of this goes into a web page
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepValuesAtNull } },
        Converters = { new JsonStringEnumConverter(), new WholeNumber(), new LongWholeNumber(), new Position(), new Picture(), new Colour() },
    };

    static readonly JsonSerializerOptions indented = new(options) { WriteIndented = true };

    public static T Read<T>(string text) =>
        JsonSerializer.Deserialize<T>(text, options) ?? throw new JsonException($"no {typeof(T).Name}, but null");

    public static T Read<T>(ReadOnlySpan<byte> utf8) =>
        JsonSerializer.Deserialize<T>(utf8, options) ?? throw new JsonException($"no {typeof(T).Name}, but null");

    public static string Write<T>(T value, bool pretty = false) => JsonSerializer.Serialize(value, pretty ? indented : options);

    /// "list": null counts as left out where the record expects a list.
    static void KeepValuesAtNull(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            if (!member.IsSetNullable && !member.PropertyType.IsValueType && member.Set is { } set)
                member.Set = (record, value) =>
                {
                    if (value is not null) set(record, value);
                };
    }

    /// Some tools write whole numbers as 3.0.
    sealed class WholeNumber : JsonConverter<int>
    {
        public override int Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TryGetInt32(out int value) ? value
            : reader.GetDouble() is var d && d == (int)d ? (int)d
            : throw new JsonException($"{d} is no whole number of 32 bits");

        public override void Write(Utf8JsonWriter writer, int value, JsonSerializerOptions options) => writer.WriteNumberValue(value);
    }

    sealed class LongWholeNumber : JsonConverter<long>
    {
        public override long Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TryGetInt64(out long value) ? value
            : reader.GetDouble() is var d && Math.Abs(d) < 9e18 && d == Math.Floor(d) ? (long)d
            : throw new JsonException($"{d} is no whole number of 64 bits");

        public override void Write(Utf8JsonWriter writer, long value, JsonSerializerOptions options) => writer.WriteNumberValue(value);
    }

    /// { "x": 1, "y": 2 }
    sealed class Position : JsonConverter<Vector2>
    {
        public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var at = new Vector2();
            if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException("a position is { \"x\": …, \"y\": … }");
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                bool x = reader.ValueTextEquals("x"u8), y = reader.ValueTextEquals("y"u8);
                reader.Read();
                if (x) at.X = reader.GetSingle();
                else if (y) at.Y = reader.GetSingle();
                else reader.Skip();
            }
            return at;
        }

        public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            writer.WriteNumber("x", value.X);
            writer.WriteNumber("y", value.Y);
            writer.WriteEndObject();
        }
    }

    /// "ui/coin"
    sealed class Picture : JsonConverter<Sprite>
    {
        public override Sprite? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.GetString() is { Length: > 0 } name ? Sprites.Get(name) : null;

        public override void Write(Utf8JsonWriter writer, Sprite value, JsonSerializerOptions options) => writer.WriteStringValue(value.Name);
    }

    /// "#rrggbb", with two more digits for alpha
    sealed class Colour : JsonConverter<Color>
    {
        public override Color Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Colors.Parse(reader.GetString() ?? "");

        public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) => writer.WriteStringValue(Colors.Text(value));
    }
}
