namespace Engine;

/// <summary>Tells overlapping areas of each other, where one of them is a trigger.</summary>
static class Triggers
{
    public static void Check() { }
}
