namespace Rules;

/// <summary>What the one request about offices asks for.</summary>
public enum OfficeRequest : uint { RefreshBoard = 1, TakeOffice, ClaimSalary }
