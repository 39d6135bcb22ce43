namespace Rules;

/// <summary>What a request about offices can ask for.</summary>
public enum OfficeRequest : uint { RefreshBoard = 1, TakeOffice, ClaimSalary }
