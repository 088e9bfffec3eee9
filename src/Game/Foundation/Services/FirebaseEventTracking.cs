/*
 * Writes each event as a single line to the log, and keeps the names that callers can pass for
 * events, parameters and values.
 */
namespace GameLib.Foundation;

/// <summary>Notes events that tell how the game is played. They stay on this machine.</summary>
public sealed class FirebaseEventTracking
{
    /// <summary>
    /// Joins the name and its parameters with spaces: LevelEnd with Level 12 becomes "level_end
    /// level=12". Names aren't checked against the constants below, and without parameters only the
    /// event's name is written.
    /// </summary>
    public void FirebaseLogEvent(string eventName, params (string Name, object Value)[] parameters) =>
        Log.Info(string.Join(' ', [eventName, .. parameters.Select(static parameter => $"{parameter.Name}={parameter.Value}")]));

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
