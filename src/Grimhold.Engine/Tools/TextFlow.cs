using System.Reflection;
using System.Reflection.Emit;

namespace Grimhold.Engine;

/// <summary>
/// Finds where the fixed texts of a program can end up: it follows them through choices, variables, arrays, fields, parameters and
/// results to whatever is marked with <see cref="NamesAttribute"/>. It reads the compiled code, in which constants and overloads are
/// settled already; that takes a fraction of the time of compiling once more. Texts that are put together while the game runs, or
/// pass through a collection, are lost to it.
/// </summary>
sealed class TextFlow
{
    public sealed record Literal(string Text, MethodBase Method, int Offset);

    enum Role { Value, Parameter, Result, Field }

    /// <summary>Something that can hold a text, and all that is ever put into it.</summary>
    sealed class Holder(Role role = Role.Value)
    {
        public readonly List<Holder> Sources = [];
        public Role Role => role;
        public Literal? Literal { get; init; }
        public string? Kind { get; set; }

        public void Take(Holder? source)
        {
            if (source is not null) Sources.Add(source);
        }
    }

    const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;
    const int ResultSlot = -1;

    readonly Dictionary<(Module, int Token, int Slot), Holder> holders = [];

    public TextFlow(IEnumerable<Type> types)
    {
        foreach (var type in types)
        {
            foreach (var property in type.GetProperties(Declared))
                if (KindOf(property) is { } kind)
                {
                    if (property.SetMethod is { } set) Parameter(set, 0)?.Kind = kind;
                    if (property.GetMethod is { } get) Result(get)?.Kind = kind;
                }
            foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                if (method.GetMethodBody() is { } body) Follow(method, body);
        }
    }

    /// <summary>Every fixed text that is used as a name, with the kind of thing that it names.</summary>
    public IEnumerable<(string Kind, Literal Name)> Names =>
        from marked in holders.Values.Where(holder => holder.Kind is not (null or NamesAttribute.Anything)).GroupBy(holder => holder.Kind)
        from literal in Reaching(marked).Distinct()
        select (marked.Key, literal);

    static IEnumerable<Literal> Reaching(IEnumerable<Holder> marked)
    {
        var open = new Stack<(Holder Holder, bool IsAnswer)>(marked.Select(holder => (holder, false)));
        var seen = new HashSet<(Holder, bool)>();
        while (open.TryPop(out var at))
            foreach (var source in at.Holder.Sources)
            {
                if (source.Literal is { } literal) yield return literal;
                // What a method answers to one caller has nothing to do with what the others give it.
                if (source.Kind is not null || at.IsAnswer && source.Role == Role.Parameter) continue;
                var next = (source, source.Role == Role.Result || at.IsAnswer && source.Role != Role.Field);
                if (seen.Add(next)) open.Push(next);
            }
    }

    // ---------------------------------------------------------------- one method

    /// <summary>Plays a method through once, with holders in place of values; none stands for what is no text, or unknown.</summary>
    void Follow(MethodBase method, MethodBody body)
    {
        var typeArguments = method.DeclaringType!.GetGenericArguments();
        var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        var locals = body.LocalVariables.Select(local => IsText(local.LocalType) ? new Holder() : null).ToArray();
        var jumps = new Dictionary<int, List<Holder?>>();
        var stack = new List<Holder?>();
        bool isReached = true;

        foreach (var step in Instruction.Read(body.GetILAsByteArray()!))
        {
            if (jumps.Remove(step.Offset, out var arriving)) stack = isReached ? Join(stack, arriving) : arriving;
            else if (!isReached) stack.Clear();
            Play(step);
            foreach (int target in step.Targets) jumps[target] = jumps.TryGetValue(target, out var other) ? Join(stack, other) : [.. stack];
            isReached = step.GoesOn;
        }

        void Play(Instruction step)
        {
            switch (step.Family)
            {
                case "ldstr": stack.Add(new() { Literal = new(method.Module.ResolveString(step.Operand), method, step.Offset) }); break;
                case "ldarg": stack.Add(Argument(step)); break;
                case "starg": Put(Pop(), Argument(step)); break;
                case "ldloc": stack.Add(locals[step.Operand]); break;
                case "stloc": Put(Pop(), locals[step.Operand]); break;
                case "ldfld": Pop(); stack.Add(FieldOf(step)); break;
                case "ldsfld": stack.Add(FieldOf(step)); break;
                case "stfld": Put(Pop(), FieldOf(step)); Pop(); break;
                case "stsfld": Put(Pop(), FieldOf(step)); break;
                case "newarr": Pop(); stack.Add(new()); break;
                case "ldelem": Pop(); break; // an array stands for all its items
                case "stelem": var item = Pop(); Pop(); Put(item, Pop()); break;
                case "dup": var top = Pop(); stack.AddRange([top, top]); break;
                case "ret": Put(Pop(), Result(method)); break;
                case "call" or "callvirt" or "newobj":
                    Call(method.Module.ResolveMethod(step.Operand, typeArguments, methodArguments)!, step.Code == OpCodes.Newobj); break;
                default:
                    for (int i = 0; i < step.Takes; i++) Pop();
                    if (step.Code.StackBehaviourPush != StackBehaviour.Push0) stack.Add(null);
                    break;
            }
        }

        void Call(MethodBase called, bool makes)
        {
            for (int i = called.GetParameters().Length - 1; i >= 0; i--)
                if (Pop() is { } given) Put(given, Parameter(called, i));
            if (!called.IsStatic && !makes) Pop();
            // What a library answers, such as the name of a node, may come from any of its users.
            if (makes || called is MethodInfo { ReturnType: var type } && type != typeof(void))
                stack.Add(called.Module == method.Module ? Result(called) : null);
        }

        Holder? Argument(Instruction step) => Parameter(method, step.Operand - (method.IsStatic ? 0 : 1));
        Holder? FieldOf(Instruction step) => Field(method.Module.ResolveField(step.Operand, typeArguments, methodArguments)!);

        // The stack is empty where a handler takes its exception, and where a method answers nothing.
        Holder? Pop()
        {
            if (stack is not [.., var top]) return null;
            stack.RemoveAt(stack.Count - 1);
            return top;
        }
    }

    static void Put(Holder? value, Holder? into) => into?.Take(value);

    /// <summary>Joins the stacks of two ways that meet, as after "?:": there a value is that of either.</summary>
    static List<Holder?> Join(List<Holder?> one, List<Holder?> other) =>
        [.. one.Zip(other, (a, b) => a is null || b is null || a == b ? a ?? b : new Holder { Sources = { a, b } })];

    // ---------------------------------------------------------------- what methods share

    Holder? Parameter(MethodBase method, int index) =>
        index >= 0 && method.GetParameters()[index] is var parameter && IsText(parameter.ParameterType)
            ? Shared(First(method), index, Role.Parameter, parameter) : null;

    Holder? Result(MethodBase method) =>
        method is MethodInfo info && IsText(info.ReturnType) ? Shared(First(method), ResultSlot, Role.Result, info.ReturnParameter) : null;

    Holder? Field(FieldInfo field) => IsText(field.FieldType) ? Shared(field, 0, Role.Field, field) : null;

    Holder Shared(MemberInfo member, int slot, Role role, ICustomAttributeProvider marks)
    {
        var key = (member.Module, member.MetadataToken, slot);
        return holders.TryGetValue(key, out var known) ? known : holders[key] = new(role) { Kind = KindOf(marks) };
    }

    /// <summary>The first method that this one overrides, else itself: an override is one with what it overrides.</summary>
    static MethodBase First(MethodBase method) => method is MethodInfo { IsVirtual: true } info ? info.GetBaseDefinition() : method;

    static bool IsText(Type type) => type == typeof(string) || type == typeof(string[]);

    static string? KindOf(ICustomAttributeProvider marked) =>
        marked.GetCustomAttributes(typeof(NamesAttribute), false) is [NamesAttribute names] ? names.Kind : null;
}
