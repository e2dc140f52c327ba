@echo off
rem Builds what has changed and starts the game. The path of this folder may hold any sign: it stands in quotes, and all others are relative.
setlocal
set "root=%~dp0"
pushd "%root%"

set sdk=
for /f "delims=." %%v in ('dotnet --list-sdks 2^>nul') do if %%v geq 10 set sdk=found
if not defined sdk (
  echo Velmoria needs the .NET 10 SDK: https://dotnet.microsoft.com/download
  goto failed
)
if not exist artifacts\built mkdir artifacts\built

call :unchanged game src\Desktop\bin\Release src
if not errorlevel 1 goto content
echo Compiling ...
dotnet build src\Desktop -c Release -v q -nologo
if %errorlevel% neq 0 goto failed
rem Only makes the start faster: it may fail.
dotnet msbuild tools\Ahead -restore -v:q -nologo -p:Program=src/Desktop >nul 2>nul
move /y artifacts\built\game.new artifacts\built\game.list >nul

:content
call :unchanged content artifacts\content content tools\Content
if not errorlevel 1 goto play
rem The first time there is so much to do that it pays to compile the builder well at once.
if not exist artifacts\content set DOTNET_TieredCompilation=0
dotnet run --project tools\Content -c Release -- .
if %errorlevel% neq 0 goto failed
set DOTNET_TieredCompilation=
move /y artifacts\built\content.new artifacts\built\content.list >nul

:play
popd
rem The sound library would warn of each kind of device that it tries before it finds the right one.
if not defined ALSOFT_LOGLEVEL set ALSOFT_LOGLEVEL=1
dotnet "%root%src\Desktop\bin\Release\net10.0\Velmoria.dll" %*
if %errorlevel% equ 0 exit /b 0

:failed
rem After a double click the window would take the message with it.
pause
exit /b 1

rem NAME RESULT FOLDER...: fails unless the result is there and the files of the folders are those of the last good build.
:unchanged
set "list=artifacts\built\%1"
type nul >"%list%.new"
for %%f in ("%list%.new") do set "minute=%%~tf"
call :files . >>"%list%.new"
call :tree %3 >>"%list%.new"
if not "%4"=="" call :tree %4 >>"%list%.new"
if not exist %2 exit /b 1
if not exist "%list%.list" exit /b 1
fc /b "%list%.new" "%list%.list" >nul 2>nul
if %errorlevel% equ 0 exit /b 0
exit /b 1

:tree
call :files "%~1"
for /d %%d in (%~1\*) do if /i not "%%~nxd"=="bin" if /i not "%%~nxd"=="obj" call :tree "%~1\%%~nxd"
exit /b 0

rem Times are told by the minute only: a file of this very minute could change again unseen, so no later list will equal this one.
:files
for %%f in (%~1\*) do (
  echo %%~tf %%~zf "%%f"
  if "%%~tf"=="%minute%" echo %time%
)
exit /b 0
