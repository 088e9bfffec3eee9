namespace GameLib;

/// <summary>Who signs in, and from where.</summary>
public sealed class UserAuth : PersistentComponent<UserAuth>
{
    /// <summary>Null until the launcher has made it.</summary>
    public static UserAuth? Instance => World.Current.Find<UserAuth>();

    public EOSCode osCode { get; set; }
}
