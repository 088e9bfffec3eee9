namespace GameLib.Engine;

/// <summary>Logs what is asked for by name but doesn't exist, each thing once per world, as an error.</summary>
public sealed class Missing
{
    private readonly HashSet<string> told = [];

    /// <param name="what">A kind of thing and its name, as in <c>picture "star"</c>.</param>
    public static void Tell(string what)
    {
        if (World.Current.Single<Missing>().told.Add(what)) Log.Error($"There is no {what}.");
    }
}
