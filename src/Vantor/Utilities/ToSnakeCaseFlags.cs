/*
 * Chooses how ToSnakeCase splits runs of capitals: "ABCd" gives "a_b_cd" with
 * SeparateConsecutiveUppercase and "ab_cd" without.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum ToSnakeCaseFlags
{
    None = 0,
    SeparateConsecutiveUppercase = 1,
    Everything = SeparateConsecutiveUppercase,
}
