/*
 * Picks the MessagePack formatter for a type and keeps it in a static generic cache, so that Make
 * and its reflection run once for each T. GetFormatter only reads that cache. Types for which Make
 * gives null fall back to the built-in formatters.
 */
using MessagePack;
using MessagePack.Formatters;
using MessagePack.Resolvers;

namespace GameLib.Wire;

/// <summary>Chooses the formatter for each member of a packet.</summary>
internal sealed class PacketResolver : IFormatterResolver
{
    public static readonly PacketResolver Instance = new();

    public IMessagePackFormatter<T>? GetFormatter<T>() => Cache<T>.formatter;

    /// <summary>
    /// The array and dictionary formatters ask the resolver in use for their elements' formatter,
    /// so numbers inside long[] get the signed form too. SAttackInfo[] gives an ArrayFormatter,
    /// whose elements then come here as IWireArray.
    /// </summary>
    private static object? Make(Type type) =>
        type == typeof(short) ? new SignedFormatter<short>()
        : type == typeof(int) ? new SignedFormatter<int>()
        : type == typeof(long) ? new SignedFormatter<long>()
        : type == typeof(long[]) ? new ArrayFormatter<long>()
        : type == typeof(Dictionary<long, bool>) ? new DictionaryFormatter<long, bool>()
        : type.IsArray && IsWireArray(type.GetElementType()!) ? Make(typeof(ArrayFormatter<>), type.GetElementType()!)
        : IsWireArray(type) ? Make(typeof(PacketFormatter<>), type)
        : null;

    private static bool IsWireArray(Type type) => typeof(IWireArray).IsAssignableFrom(type);

    private static object Make(Type generic, Type argument) => Activator.CreateInstance(generic.MakeGenericType(argument))!;

    private static class Cache<T>
    {
        public static readonly IMessagePackFormatter<T>? formatter =
            (IMessagePackFormatter<T>?)Make(typeof(T)) ?? BuiltinResolver.Instance.GetFormatter<T>();
    }
}
