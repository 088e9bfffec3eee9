namespace GameLib.Engine;

/// <summary>What has been asked for by its name and isn't there. Each is an error, told once in a world.</summary>
public sealed class Missing
{
    private readonly HashSet<string> told = [];

    /// <param name="what">A kind of thing and its name, as in <c>picture "star"</c>.</param>
    public static void Tell(string what)
    {
        if (World.Current.Single<Missing>().told.Add(what)) Log.Error($"There is no {what}.");
    }
}
