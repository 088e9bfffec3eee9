using System.Reflection;
using R3;

namespace GameLib.Tests;

/// <summary>
/// Finds event handlers that were left behind, by walking through all objects that a world refers to. Objects that only closures refer to
/// aren't found.
/// </summary>
internal static class Listeners
{
    private static readonly Assembly streams = typeof(Observable).Assembly;

    /// <summary>The fields of each type that can lead to further objects.</summary>
    private static readonly Dictionary<Type, FieldInfo[]> fields = [];

    /// <summary>Finds components that are called although they are destroyed, and those that one event calls twice.</summary>
    public static HashSet<string> FindFaults(World world)
    {
        var (faults, seen, left) = (new HashSet<string>(), new HashSet<object>(ReferenceEqualityComparer.Instance) { world }, new Stack<object>([world]));
        while (left.TryPop(out var holder))
        {
            if (IsStream(holder.GetType())) faults.UnionWith(Judge(FollowersOf(holder), holder.GetType().ToString()));
            foreach (var (name, part) in PartsOf(holder))
            {
                if (part is not Delegate calls)
                {
                    // A destroyed object isn't followed, as it may refer to others that were destroyed with it.
                    if (part is not (Component { IsAlive: false } or SceneObject { IsAlive: false }) && seen.Add(part)) left.Push(part);
                }
                // A stream's handlers are checked together, when the stream itself is visited.
                else if (holder.GetType().Assembly != streams)
                {
                    faults.UnionWith(Judge([.. calls.GetInvocationList().Select(static call => (call.Method, call.Target))], $"{holder.GetType().Name}.{name}"));
                }
            }
        }
        return faults;
    }

    private static IEnumerable<string> Judge(List<(MethodInfo Method, object? Target)> calls, string caller) =>
        from call in calls.CountBy(static call => call)
        where call.Key.Target is Component
        let target = (Component)call.Key.Target!
        where !target.IsAlive || call.Value > 1
        select $"{caller} calls {target.GetType().Name}.{call.Key.Method.Name}{(target.IsAlive ? " twice" : ", which is gone")}";

    private static bool IsStream(Type? type) =>
        type != null && (type.IsGenericType && type.GetGenericTypeDefinition() is var kind && (kind == typeof(Subject<>) || kind == typeof(ReactiveProperty<>)) || IsStream(type.BaseType));

    /// <summary>All handlers that a stream calls, including those behind operators such as filters.</summary>
    private static List<(MethodInfo Method, object? Target)> FollowersOf(object stream)
    {
        var (followers, seen, left) = (new List<(MethodInfo, object?)>(), new HashSet<object>(ReferenceEqualityComparer.Instance) { stream }, new Stack<object>([stream]));
        while (left.TryPop(out var at))
        {
            var parts = PartsOf(at).Select(static part => part.Part).ToList();
            // Some subscriptions call a static method and pass it the component as an argument.
            var given = parts.Find(static part => part is Component);
            followers.AddRange(parts.OfType<Delegate>().Where(static call => call.Method.DeclaringType!.Assembly != streams).Select(call => (call.Method, given ?? call.Target)));
            foreach (var part in parts)
            {
                if (part.GetType().Assembly == streams && !IsStream(part.GetType()) && seen.Add(part)) left.Push(part);
            }
        }
        return followers;
    }

    private static IEnumerable<(string Name, object Part)> PartsOf(object holder)
    {
        if (holder is Array items)
        {
            if (!CanLeadOn(holder.GetType().GetElementType()!)) yield break;
            foreach (var item in items)
            {
                if (item != null) yield return ("", item);
            }
            yield break;
        }
        foreach (var field in FieldsOf(holder.GetType()))
        {
            if (field.GetValue(holder) is { } part) yield return (field.Name, part);
        }
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (fields.TryGetValue(type, out var known)) return known;
        var own = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Where(static field => CanLeadOn(field.FieldType));
        return fields[type] = type.BaseType == null ? [.. own] : [.. own, .. FieldsOf(type.BaseType)];
    }

    /// <summary>
    /// Whether a field of this type may lead to other objects of the game. Threads, tasks and reflection are left out, since they lead to
    /// everything.
    /// </summary>
    private static bool CanLeadOn(Type type) =>
        !(type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsByRefLike || type == typeof(string) || typeof(MemberInfo).IsAssignableFrom(type) || typeof(Thread).IsAssignableFrom(type)
            || typeof(Task).IsAssignableFrom(type) || type.FullName!.StartsWith("System.Numerics.", StringComparison.Ordinal));
}
