/*
 * Chooses a portrait's camera, pose and parts, and keys its picture.
 */
namespace GameLib.Avatar;

public enum EProfileType { FaceProfile, BodyProfile }
