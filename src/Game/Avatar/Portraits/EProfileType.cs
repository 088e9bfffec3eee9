namespace GameLib;

public enum EProfileType { FaceProfile, BodyProfile }
