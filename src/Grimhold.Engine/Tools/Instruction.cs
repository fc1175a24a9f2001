using System.Reflection;
using System.Reflection.Emit;

namespace Grimhold.Engine;

/// <summary>One step of a compiled method. Its operand is a token or the number of a variable; its targets are where it may jump.</summary>
readonly record struct Instruction(int Offset, OpCode Code, int Operand, int[] Targets)
{
    static readonly Dictionary<short, OpCode> codes =
        typeof(OpCodes).GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => (OpCode)field.GetValue(null)!)
            .ToDictionary(code => code.Value);

    static readonly Dictionary<short, string> families = codes.ToDictionary(pair => pair.Key, pair => pair.Value.Name!.Split('.')[0]);

    /// <summary>The name that all forms of a step share: "ldloc" for ldloc.0, ldloc.s and ldloc.</summary>
    public string Family => families[Code.Value];

    /// <summary>Whether the step that stands next can follow it.</summary>
    public bool GoesOn => Code.FlowControl is not (FlowControl.Branch or FlowControl.Return or FlowControl.Throw);

    /// <summary>How many values the step takes from the stack; for a call the method decides.</summary>
    public int Takes => Code.StackBehaviourPop switch
    {
        StackBehaviour.Pop0 or StackBehaviour.Varpop => 0,
        StackBehaviour.Pop1 or StackBehaviour.Popi or StackBehaviour.Popref => 1,
        StackBehaviour.Pop1_pop1 or StackBehaviour.Popi_pop1 or StackBehaviour.Popi_popi or StackBehaviour.Popi_popi8
            or StackBehaviour.Popi_popr4
            or StackBehaviour.Popi_popr8 or StackBehaviour.Popref_pop1 or StackBehaviour.Popref_popi => 2,
        _ => 3,
    };

    public static IEnumerable<Instruction> Read(byte[] body)
    {
        for (int at = 0; at < body.Length;)
        {
            int offset = at;
            var code = codes[body[at] == 0xfe ? (short)(body[at++] << 8 | body[at++]) : body[at++]];
            var (operand, size) = code.OperandType switch
            {
                OperandType.InlineNone => (code.Name![^1] - '0', 0), // the short forms carry it in their name
                OperandType.ShortInlineBrTarget => ((sbyte)body[at], 1),
                OperandType.ShortInlineI or OperandType.ShortInlineVar => (body[at], 1),
                OperandType.InlineVar => (BitConverter.ToUInt16(body, at), 2),
                OperandType.InlineI8 or OperandType.InlineR => (0, 8),
                OperandType.InlineSwitch => (BitConverter.ToInt32(body, at), 4 + 4 * BitConverter.ToInt32(body, at)),
                _ => (BitConverter.ToInt32(body, at), 4),
            };
            int next = at += size;
            yield return new(offset, code, operand, code.OperandType switch
            {
                OperandType.ShortInlineBrTarget or OperandType.InlineBrTarget => [next + operand],
                OperandType.InlineSwitch => [.. Enumerable.Range(1, operand).Select(i => next + BitConverter.ToInt32(body, next - 4 * i))],
                _ => [],
            });
        }
    }
}
