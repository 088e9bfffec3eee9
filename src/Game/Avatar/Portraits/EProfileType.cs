namespace GameLib;

/// <summary>What a portrait shows.</summary>
public enum EProfileType { FaceProfile, BodyProfile }
