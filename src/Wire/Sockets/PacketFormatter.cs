/*
 * Turns a record into a MessagePack array and back without names, so the order of members is the
 * format itself. MembersOf finds the properties by reflection once for each T, and a
 * Member<TValue> for each binds its getter, setter and formatter. Serialize and Deserialize then
 * walk the same array, which keeps both directions in step.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using MessagePack;
using MessagePack.Formatters;

namespace GameLib.Wire;

/// <summary>Writes and reads a record as an array of its members, no more and no fewer.</summary>
internal sealed class PacketFormatter<T> : IMessagePackFormatter<T?> where T : class, IWireArray
{
    private static readonly Member[] members = [.. MembersOf(typeof(T)).Select(static property =>
        (Member)Activator.CreateInstance(typeof(Member<>).MakeGenericType(typeof(T), property.PropertyType), property)!)];

    public void Serialize(ref MessagePackWriter writer, T? value, MessagePackSerializerOptions options)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteArrayHeader(members.Length);
        foreach (var member in members) member.Write(ref writer, value, options);
    }

    public T? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil()) return null;
        // A different count is refused before anything is read, so both ends must change a
        // record's members together.
        if (reader.ReadArrayHeader() != members.Length) throw new MessagePackSerializationException($"Not a whole {typeof(T).Name}.");
        // Counts the nesting and throws when it gets too deep; the decrement after the loop gives
        // the level back for the next sibling.
        options.Security.DepthStep(ref reader);
        // No constructor or initialiser runs here. Only the members are filled in, so any other
        // state of the record stays at zero or null.
        var value = (T)RuntimeHelpers.GetUninitializedObject(typeof(T));
        foreach (var member in members) member.Read(ref reader, value, options);
        reader.Depth--;
        return value;
    }

    private static IEnumerable<PropertyInfo> MembersOf(Type type)
    {
        // The number goes first, because PacketIndex looks for it right behind the array's head.
        if (typeof(IChatActPacket).IsAssignableFrom(type)) yield return type.GetProperty(nameof(IChatActPacket.MsgId))!;
        // Relies on the record's primary constructor being its only public one, and on a public
        // property with the same name for each parameter. A record's copy constructor isn't public
        // and doesn't show up.
        foreach (var parameter in type.GetConstructors()[0].GetParameters())
        {
            // A constructor that takes MsgId itself would otherwise have it written twice.
            if (parameter.Name != nameof(IChatActPacket.MsgId))
                yield return type.GetProperty(parameter.Name!)!;
        }
    }

    private abstract class Member
    {
        public abstract void Write(ref MessagePackWriter writer, T owner, MessagePackSerializerOptions options);

        public abstract void Read(ref MessagePackReader reader, T owner, MessagePackSerializerOptions options);
    }

    private sealed class Member<TValue>(PropertyInfo property) : Member
    {
        private readonly Func<T, TValue> get = property.GetMethod!.CreateDelegate<Func<T, TValue>>();
        /// <summary>
        /// Init-only properties work too, as that limit binds the compiler and not a delegate. A
        /// property without a setter fails here.
        /// </summary>
        private readonly Action<T, TValue> set = property.SetMethod!.CreateDelegate<Action<T, TValue>>();
        private readonly IMessagePackFormatter<TValue> formatter = PacketResolver.Instance.GetFormatterWithVerify<TValue>();

        public override void Write(ref MessagePackWriter writer, T owner, MessagePackSerializerOptions options) =>
            formatter.Serialize(ref writer, get(owner), options);

        public override void Read(ref MessagePackReader reader, T owner, MessagePackSerializerOptions options) =>
            set(owner, formatter.Deserialize(ref reader, options));
    }
}
