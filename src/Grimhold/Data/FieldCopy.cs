using System.Reflection;
using System.Reflection.Emit;

namespace Grimhold;

/// <summary>
/// Copies all fields of a record into another one, save for those named. References are shared.
/// Compiled once for each record, so that it costs no more than the assignments written out, and a new field is never forgotten.
/// </summary>
public sealed class FieldCopy<T>(params string[] except) where T : class
{
    readonly Lazy<Action<T, T>> copy = new(() => Compile(except));

    public void Copy(T from, T to) => copy.Value(from, to);

    static Action<T, T> Compile(string[] except)
    {
        var method = new DynamicMethod("copy " + typeof(T).Name, null, [typeof(T), typeof(T)], typeof(T), skipVisibility: true);
        var code = method.GetILGenerator();
        for (var type = typeof(T); type != typeof(object); type = type.BaseType!)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
                | BindingFlags.DeclaredOnly))
            {
                if (except.Contains(field.Name) || except.Contains(PropertyOf(field))) continue;
                code.Emit(OpCodes.Ldarg_1);
                code.Emit(OpCodes.Ldarg_0);
                code.Emit(OpCodes.Ldfld, field);
                code.Emit(OpCodes.Stfld, field);
            }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<T, T>>();
    }

    /// <summary>
    /// The name of a property behind the field that the compiler made for it: "&lt;name&gt;k__BackingField" holds "name".
    /// </summary>
    static string PropertyOf(FieldInfo field) => field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : "";
}
