/*
 * Turns JSON tokens into values of a given type and back, through one shared form for each type.
 * Of is the way in: it looks the type up or lets Make choose a form, and Row, Table and Member ask
 * it for the forms of what they hold, so that values nest. One reader is passed along by
 * reference, which works only while each form stops on the last token of its value, as the
 * container's next Read must land on what follows. Nulls inside lists, tables and records are
 * dealt with by the container, before the inner form is asked.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Grimhold.Engine;

/// <summary>Reads and writes the values of one type in JSON.</summary>
abstract class JsonForm
{
    static readonly ConcurrentDictionary<Type, JsonForm> forms = new();

    /// <summary>Reads a value. The reader stands on the first token of the value and is left on its last.</summary>
    public abstract object? Read(ref Utf8JsonReader from);
    /// <summary>
    /// Row, Table and Record write a null themselves and call this only with a value; forms such as
    /// Truth and Number unbox it and can't take null.
    /// </summary>
    public abstract void Write(Utf8JsonWriter to, object? value);

    /// <summary>
    /// Two threads may both make a form for a new type, but GetOrAdd keeps one and gives it to
    /// both. Make runs before the form is in the table, so a form that asked for its own type while
    /// being made would recurse without end; Member.Form avoids that by asking late.
    /// </summary>
    public static JsonForm Of(Type type) => forms.TryGetValue(type, out var form) ? form : forms.GetOrAdd(type, Make(type));

    /// <summary>
    /// The order of the tests matters: bool is also a primitive and string is also an IEnumerable,
    /// so both must be caught before the general tests further down. Whatever passes them all is
    /// taken for a record.
    /// </summary>
    static JsonForm Make(Type type)
    {
        if (type.IsEnum) return new Name(type);
        // A boxed int? is either null or a plain boxed int, so the form of the underlying type
        // serves for both.
        if (Nullable.GetUnderlyingType(type) is { } value) return Of(value);
        if (type == typeof(string)) return new Text();
        if (type == typeof(bool)) return new Truth();
        if (type == typeof(Vector2)) return new Position();
        if (type == typeof(Color)) return new Colour();
        if (type == typeof(Sprite)) return new Picture();
        if (type == typeof(JsonElement)) return new Element();
        if (type.IsPrimitive) return new Number(type);
        if (type.IsArray) return new Row(type, type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) return new Row(type, type.GetGenericArguments()[0]);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>)
            && type.GetGenericArguments()[0] == typeof(string)) return new Table(type);
        // Sets, dictionaries with other keys and the like end here, rather than being read as
        // records by their public properties. For a member of a record this comes only when its
        // form is first needed, not when the record's form is made.
        if (type.IsInterface || type.IsAbstract || typeof(IEnumerable).IsAssignableFrom(type))
            throw new NotSupportedException($"{type} has no form in JSON");
        return new Record(type);
    }

    static void Expect(ref Utf8JsonReader from, JsonTokenType type, string what)
    {
        if (from.TokenType != type) throw new JsonException($"{from.TokenType} instead of {what}");
    }

    // ---------------------------------------------------------------- single values

    sealed class Text : JsonForm
    {
        public override object? Read(ref Utf8JsonReader from) => from.GetString();
        public override void Write(Utf8JsonWriter to, object? value) => to.WriteStringValue((string?)value);
    }

    sealed class Truth : JsonForm
    {
        /// <summary>
        /// Boxed once, so that reading a truth value allocates nothing.
        /// </summary>
        static readonly object yes = true, no = false;
        public override object? Read(ref Utf8JsonReader from) => from.GetBoolean() ? yes : no;
        public override void Write(Utf8JsonWriter to, object? value) => to.WriteBooleanValue((bool)value!);
    }

    sealed class Element : JsonForm
    {
        public override object? Read(ref Utf8JsonReader from) => JsonElement.ParseValue(ref from);
        public override void Write(Utf8JsonWriter to, object? value) => ((JsonElement)value!).WriteTo(to);
    }

    sealed class Number(Type type) : JsonForm
    {
        /// <summary>
        /// Ready boxes for the small whole numbers, shared by all Int32 values from 0 to 255.
        /// </summary>
        static readonly object[] small = [.. Enumerable.Range(0, 256).Select(i => (object)i)];

        readonly TypeCode code = Type.GetTypeCode(type);

        public override object? Read(ref Utf8JsonReader from)
        {
            Expect(ref from, JsonTokenType.Number, "a number");
            // A case whose condition fails falls out of the switch to the general way below. The
            // cast to uint makes negative numbers large, so one comparison checks both ends: -1
            // becomes 4294967295 and gets a box of its own.
            switch (code)
            {
                case TypeCode.Int32 when from.TryGetInt32(out int i): return (uint)i < small.Length ? small[i] : i;
                case TypeCode.Single when from.TryGetSingle(out float f) && float.IsFinite(f): return f;
                case TypeCode.Double when from.TryGetDouble(out double large) && double.IsFinite(large): return large;
            }
            // ChangeType gives a box of the exact type and throws an OverflowException if the
            // number doesn't fit: 300 for a byte ends here.
            if (from.TryGetInt64(out long whole)) return code == TypeCode.Int64 ? whole : Convert.ChangeType(whole, code);
            // Some tools write 3 as 3.0.
            double d = from.GetDouble();
            // The bound lies just below the largest long, about 9.22e18, so the cast below can't
            // overflow. 3.0 passes and becomes 3; 3.5 is refused, and so is 1e39 for a float,
            // which is not finite as a Single.
            if (d != Math.Floor(d) || Math.Abs(d) > 9e18) throw new JsonException($"{d} is no whole number, or too large");
            return Convert.ChangeType((long)d, code);
        }

        public override void Write(Utf8JsonWriter to, object? value)
        {
            // A float is written as a float, since widened to a double 0.1 would come out as
            // 0.10000000149011612.
            if (value is float f) to.WriteNumberValue(f);
            else if (value is double d) to.WriteNumberValue(d);
            else to.WriteNumberValue(Convert.ToInt64(value));
        }
    }

    sealed class Name(Type type) : JsonForm
    {
        /// <summary>
        /// Names as UTF-8, to be compared with the raw token without making a string.
        /// </summary>
        readonly (byte[] Name, object Value)[] known =
            [.. Enum.GetNames(type).Select(name => (System.Text.Encoding.UTF8.GetBytes(name), Enum.Parse(type, name)))];

        public override object? Read(ref Utf8JsonReader from)
        {
            // A number is not checked against the names: one that no name stands for is still
            // accepted.
            if (from.TokenType == JsonTokenType.Number) return Enum.ToObject(type, from.GetInt64());
            if (from.TokenType != JsonTokenType.String)
                throw new JsonException($"{from.TokenType} instead of a name or number of {type.Name}");
            foreach (var one in known)
                if (from.ValueTextEquals(one.Name)) return one.Value;
            var name = from.GetString();
            // Reached by what is no single exact name, such as "A, B" for joined flags or a number
            // in quotes. ToString writes both of these, so they can be read back.
            return Enum.TryParse(type, name, out var value) ? value : throw new JsonException($"{type.Name} has no \"{name}\"");
        }

        public override void Write(Utf8JsonWriter to, object? value) => to.WriteStringValue(value!.ToString());
    }

    /// <summary>Reads and writes a place: { "x": 1, "y": 2 }.</summary>
    sealed class Position : JsonForm
    {
        public override object? Read(ref Utf8JsonReader from)
        {
            Expect(ref from, JsonTokenType.StartObject, "{ \"x\": …, \"y\": … }");
            var at = new Vector2();
            while (from.Read() && from.TokenType == JsonTokenType.PropertyName)
            {
                // Both comparisons must come before the next Read, which moves from the key to its
                // value. Case counts, and a coordinate that is left out stays 0.
                bool x = from.ValueTextEquals("x"u8), y = from.ValueTextEquals("y"u8);
                from.Read();
                if (x) at.X = from.GetSingle();
                else if (y) at.Y = from.GetSingle();
                else from.Skip();
            }
            return at;
        }

        public override void Write(Utf8JsonWriter to, object? value)
        {
            var at = (Vector2)value!;
            to.WriteStartObject();
            to.WriteNumber("x", at.X);
            to.WriteNumber("y", at.Y);
            to.WriteEndObject();
        }
    }

    /// <summary>Reads and writes a colour: "#rrggbb", with two more digits for alpha.</summary>
    sealed class Colour : JsonForm
    {
        public override object? Read(ref Utf8JsonReader from) => Colors.Parse(from.GetString()!);
        public override void Write(Utf8JsonWriter to, object? value) => to.WriteStringValue(Colors.Text((Color)value!));
    }

    /// <summary>Reads and writes a picture by its name: "ui/coin".</summary>
    sealed class Picture : JsonForm
    {
        /// <summary>
        /// An empty name gives null, and since its token is a string, a record's member is set to
        /// that null. So "" clears a picture that the constructor gave, while a JSON null leaves
        /// it.
        /// </summary>
        public override object? Read(ref Utf8JsonReader from) => from.GetString() is { Length: > 0 } name ? Sprites.Get(name) : null;
        public override void Write(Utf8JsonWriter to, object? value) => to.WriteStringValue(((Sprite)value!).Name);
    }

    // ---------------------------------------------------------------- many values

    sealed class Row(Type type, Type item) : JsonForm
    {
        readonly JsonForm form = Of(item);

        public override object? Read(ref Utf8JsonReader from)
        {
            Expect(ref from, JsonTokenType.StartArray, "a list");
            // An array's length isn't known until its end, so its items are gathered in a list
            // first and copied over.
            var all = (IList)Activator.CreateInstance(type.IsArray ? typeof(List<>).MakeGenericType(item) : type)!;
            while (from.Read() && from.TokenType != JsonTokenType.EndArray)
                all.Add(from.TokenType == JsonTokenType.Null ? null : form.Read(ref from));
            if (!type.IsArray) return all;
            var array = Array.CreateInstance(item, all.Count);
            all.CopyTo(array, 0);
            return array;
        }

        public override void Write(Utf8JsonWriter to, object? value)
        {
            to.WriteStartArray();
            foreach (var one in (IList)value!)
                if (one is null) to.WriteNullValue(); else form.Write(to, one);
            to.WriteEndArray();
        }
    }

    sealed class Table(Type type) : JsonForm
    {
        readonly JsonForm form = Of(type.GetGenericArguments()[1]);

        public override object? Read(ref Utf8JsonReader from)
        {
            Expect(ref from, JsonTokenType.StartObject, "an object");
            var all = (IDictionary)Activator.CreateInstance(type)!;
            while (from.Read() && from.TokenType == JsonTokenType.PropertyName)
            {
                var key = from.GetString()!;
                from.Read();
                // If a key comes twice, the later value replaces the earlier one.
                all[key] = from.TokenType == JsonTokenType.Null ? null : form.Read(ref from);
            }
            return all;
        }

        public override void Write(Utf8JsonWriter to, object? value)
        {
            to.WriteStartObject();
            // The cast to IDictionary is needed: enumerated as such, a dictionary gives
            // DictionaryEntry items, otherwise KeyValuePair ones.
            foreach (DictionaryEntry one in (IDictionary)value!)
            {
                to.WritePropertyName((string)one.Key);
                if (one.Value is null) to.WriteNullValue(); else form.Write(to, one.Value);
            }
            to.WriteEndObject();
        }
    }

    sealed class Record(Type type) : JsonForm
    {
        readonly Member[] members = [.. Find(type)];

        public override object? Read(ref Utf8JsonReader from)
        {
            if (from.TokenType != JsonTokenType.StartObject)
                throw new JsonException($"{from.TokenType} instead of an object, a {type.Name}");
            // The type needs a constructor without parameters, which may be private, unless it is
            // a struct. A struct stays in this one box while its members are set, so no change is
            // lost in a copy.
            var record = Activator.CreateInstance(type, nonPublic: true)!;
            int next = 0; // keys mostly come in the order of the members
            while (from.Read() && from.TokenType == JsonTokenType.PropertyName)
            {
                Member? member = null;
                // The search goes on from the member after the last match and wraps around, trying
                // each at most once. With members A, B, C and keys A, C, the second key is
                // compared with B, then C. An unknown key goes full circle and leaves the place as
                // it was.
                for (int i = 0; i < members.Length && member is null; i++)
                {
                    if (next == members.Length) next = 0;
                    if (from.ValueTextEquals(members[next++].Key)) member = members[next - 1];
                }
                from.Read();
                if (member is null) from.Skip();
                else if (from.TokenType != JsonTokenType.Null) member.Set(record, ref from);
            }
            return record;
        }

        public override void Write(Utf8JsonWriter to, object? value)
        {
            to.WriteStartObject();
            foreach (var member in members)
            {
                to.WritePropertyName(member.Key);
                // Read skips a null, so a member written as null comes back with the value that
                // the constructor gives.
                if (member.Get(value!) is { } one) member.Form.Write(to, one); else to.WriteNullValue();
            }
            to.WriteEndObject();
        }

        /// <summary>
        /// Members of base types come first, then the type's own fields, then its properties; Write
        /// follows this order. Readonly fields, properties without a public getter and setter, and
        /// indexers are left out.
        /// </summary>
        static IEnumerable<Member> Find(Type type)
        {
            const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
            var inherited = type.BaseType is { } b && b != typeof(object) && b != typeof(ValueType) ? Find(b) : [];
            return inherited
                .Concat(type.GetFields(own).Where(f => !f.IsInitOnly && !f.IsDefined(typeof(JsonIgnoreAttribute)))
                    .Select(f => new Member(f)))
                .Concat(type.GetProperties(own).Where(p => p.GetMethod is { IsPublic: true } && p.SetMethod is { IsPublic: true }
                    && p.GetIndexParameters().Length == 0 && !p.IsDefined(typeof(JsonIgnoreAttribute))).Select(p => new Member(p)));
        }
    }

    sealed class Member(MemberInfo info)
    {
        /// <summary>
        /// Exactly one of these two is set, as Record.Find passes only fields and properties.
        /// </summary>
        readonly FieldInfo? f = info as FieldInfo;
        readonly PropertyInfo? p = info as PropertyInfo;
        JsonForm? form;

        public readonly byte[] Key = System.Text.Encoding.UTF8.GetBytes(info.Name);

        /// <summary>The form of the member's type. It is found late: a record may hold others of its own kind.</summary>
        public JsonForm Form => form ??= Of(f?.FieldType ?? p!.PropertyType);

        public object? Get(object record) => f is not null ? f.GetValue(record) : p!.GetValue(record);

        public void Set(object record, ref Utf8JsonReader from)
        {
            object? value;
            // The reader's own complaints don't say which member was meant, so its name is added
            // here. A JsonException passes unchanged, so in nested records only the innermost
            // member is named.
            try { value = Form.Read(ref from); }
            catch (Exception e) when (e is InvalidOperationException or FormatException or OverflowException)
            {
                throw new JsonException($"\"{info.Name}\": {e.Message}", e);
            }
            if (f is not null) f.SetValue(record, value); else p!.SetValue(record, value);
        }
    }
}
