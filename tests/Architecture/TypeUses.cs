/*
 * Collects the types that a type mentions, by reflection over its declarations and by walking the
 * IL of its method bodies. `Of` passes base type, interfaces and declared members to local
 * functions that all fill one set, and calls itself for nested types. `Tokens` cuts the IL into
 * instructions and yields the metadata tokens, which `Resolve` turns back into members. Every type
 * enters the set through `Outermost`, so callers compare top-level types only.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace GameLib.Tests;

/// <summary>Reads from compiled code which types a type knows.</summary>
public static class TypeUses
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Keyed by the signed `OpCode.Value`, so two-byte codes have negative keys.
    /// </summary>
    private static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    /// <summary>All types that are named by the type, its members and their bodies. For a nested type, gives the outermost type around it.</summary>
    public static HashSet<Type> Of(Type type)
    {
        var found = new HashSet<Type>();
        Add(type.BaseType);
        foreach (var part in type.GetInterfaces()) Add(part);
        foreach (var member in type.GetMembers(Own)) AddMember(member);
        // Uses of itself don't count, nor do those between a type and its nested types, as all
        // share one outermost type.
        found.Remove(Outermost(type));
        return found;

        void AddMember(MemberInfo? member)
        {
            switch (member)
            {
                case Type nested:
                    found.UnionWith(Of(nested));
                    break;
                case FieldInfo field:
                    Add(field.FieldType);
                    break;
                case MethodBase method:
                    AddSignature(method);
                    // Abstract and extern methods have no IL body, so only their signature counts.
                    if (method.GetMethodBody() is not { } body) break;
                    foreach (var local in body.LocalVariables) Add(local.LocalType);
                    foreach (var token in Tokens(body.GetILAsByteArray()!)) AddUse(Resolve(method, token));
                    break;
            }
        }

        void AddUse(MemberInfo? member)
        {
            Add(member as Type ?? member?.DeclaringType);
            if (member is FieldInfo field) Add(field.FieldType);
            else if (member is MethodBase method) AddSignature(method);
        }

        void AddSignature(MethodBase method)
        {
            foreach (var parameter in method.GetParameters()) Add(parameter.ParameterType);
            // Constructors end here: they return nothing, and `GetGenericArguments` would throw on
            // them.
            if (method is not MethodInfo function) return;
            Add(function.ReturnType);
            if (function.IsGenericMethod)
                foreach (var argument in function.GetGenericArguments()) Add(argument);
        }

        void Add(Type? used)
        {
            if (used == null || used.IsGenericParameter) return;
            // Arrays, references and pointers count as their element: `List<Foo>[]` adds `List<>`
            // and `Foo`.
            if (used.HasElementType) Add(used.GetElementType());
            if (used.IsGenericType)
                foreach (var argument in used.GetGenericArguments()) Add(argument);
            if (!used.HasElementType) found.Add(Outermost(used));
        }
    }

    public static Type Outermost(Type type)
    {
        while (type.DeclaringType is { } outer) type = outer;
        return type.IsGenericType ? type.GetGenericTypeDefinition() : type;
    }

    /// <summary>
    /// Tokens in generic code may refer to type parameters, which resolve only with the arguments
    /// of the type and the method.
    /// </summary>
    private static MemberInfo? Resolve(MethodBase method, int token) => method.Module.ResolveMember(
        token, method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null);

    private static IEnumerable<int> Tokens(byte[] code)
    {
        for (var at = 0; at < code.Length;)
        {
            var value = (short)code[at++];
            // The prefix 0xFE starts a two-byte code: 0xFE, 0x01 becomes (short)0xFE01, which is
            // -511, as in `codes`.
            if (value == 0xFE) value = (short)(0xFE00 | code[at++]);
            var operand = codes[value].OperandType;
            if (operand is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType) yield return BitConverter.ToInt32(code, at);
            // The operand's size must be exact, or every later byte is misread. A switch with 3
            // targets takes 4 + 4 * 3 = 16 bytes.
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
