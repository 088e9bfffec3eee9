namespace GameLib.Foundation;

/// <summary>Records events that tell how the game is played. They stay on this machine, and only the latest are kept.</summary>
public sealed class FirebaseEventTracking
{
    private const int mostEvents = 200;

    private readonly Queue<TrackedEvent> events = new(mostEvents);

    /// <summary>The oldest first.</summary>
    public IReadOnlyCollection<TrackedEvent> Events => events;

    public void FirebaseLogEvent(string eventName, params (string Name, object Value)[] parameters)
    {
        if (events.Count == mostEvents) events.Dequeue();
        events.Enqueue(new TrackedEvent(DateTime.UtcNow, eventName, parameters));
    }

    public static class Event
    {
        public const string AppOpen = "app_open", Login = "login", SignUp = "sign_up", TutorialComplete = "tutorial_complete", LevelUp = "level_up", LevelEnd = "level_end";
    }

    public static class Parameter
    {
        public const string Method = "method", SignUpMethod = "sign_up_method", Character = "character", Level = "level", LevelName = "level_name";
    }

    public static class CustomEvent
    {
        public const string EventLevelUpFashion = "fashion_level_up", EventLevelUpStarGrade = "stargrade_level_up";
    }

    public static class CustomParameterValue
    {
        public const string ParameterValueSuccess = "success", ParameterValueFail = "fail";
    }
}
