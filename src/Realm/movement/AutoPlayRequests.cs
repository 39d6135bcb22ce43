namespace Realm;

/// <summary>What the realm keeps for those who fight by themselves.</summary>
static class AutoPlayRequests
{}
