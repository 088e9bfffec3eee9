namespace GameLib;

/// <summary>Answers invitations to a room. Nothing to do until there is a server.</summary>
public sealed class InvitationAgent;
